/*
 * Narrows a complex level by level for a writer: Molecules, Chains, Residues and Atoms filter
 * lazily by the options and keep the stored order. The constructor does what needs the whole
 * complex first: it collects the names of selected chains and measures the B-factors. That range
 * goes into the caller's options object, from which Bfactor reads it back.
 */
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Formats;

/// <summary>The part of a complex that a writer writes, in the complex's order.</summary>
sealed class SaveSelection
{
    readonly Data.Complex _complex;
    readonly SaveOptions _options;
    /// <summary>
    /// Null lets every chain through; an empty set lets none through. Names are pooled over all
    /// molecules, so a chain selected in one frame is written in each frame that has its name.
    /// </summary>
    readonly HashSet<string>? _chainNames;

    public SaveSelection(Data.Complex complex, SaveOptions options)
    {
        (_complex, _options) = (complex, options);
        if (options.exportSelectedChainsOnly)
            _chainNames = [.. from molecule in complex.molecules from chain in molecule.chains where chain.meta.live?.GetSelectedAsync() == true select chain.name];
        if (options.scaleBfactor)
        {
            // DefaultIfEmpty gives a range of 0 to 0 where there are no atoms; Min and Max would
            // throw.
            var bfactors = Reading.GetAtoms(complex).Select(atom => atom.bfactor).DefaultIfEmpty();
            (options.minBfactor, options.maxBfactor) = (bfactors.Min(), bfactors.Max());
        }
    }

    public IEnumerable<Data.Molecule> Molecules() =>
        _options is { onlyIncludeSpecificFrames: true, onlyIncludeTheseFrames: { } frames }
            ? _complex.molecules.Where((_, frame) => frames.Contains(frame))
            : _complex.molecules;

    public IEnumerable<Data.Chain> Chains(Data.Molecule molecule) =>
        _chainNames == null ? molecule.chains : molecule.chains.Where(chain => _chainNames.Contains(chain.name));

    public IEnumerable<Data.Residue> Residues(Data.Chain chain)
    {
        int next = chain.residues is [var first, ..] ? first.serial : 0;
        foreach (var residue in chain.residues)
        {
            // The expected number moves only with a written residue: 5, 6, 6, 8, 9 gives 5, 6.
            if (_options.terRecords && residue.serial != next) continue;
            next++;
            yield return residue;
        }
    }

    public IEnumerable<Data.Atom> Atoms(Data.Residue residue)
    {
        // Without a set of atoms the lookup yields null, which is not false, so the atom passes.
        foreach (var atom in residue.atoms)
            if ((_options.writeHydrogen || atom.element.atomicNumber != 1) && _options.onlySaveTheseAtoms?.Contains(atom) != false)
                yield return atom;
    }

    /// <summary>What a file calls the chain. The hetero chain "HA" stands under A again, as its first atom tells.</summary>
    public static string NameInFile(Data.Chain chain) =>
        Reading.IsHetChain(chain) && chain.residues is [{ atoms: [{ isHet: true }, ..] }, ..] ? chain.name[1..] : chain.name;

    /// <summary>What stands in the atom's column of B-factors.</summary>
    public float Bfactor(Data.Atom atom)
    {
        // Partial charge goes before formal charge, and neither is scaled.
        if (_options.replaceBfactorWithPartialCharge) return atom.partialCharge;
        if (_options.replaceBfactorWithFormalCharge) return atom.formalCharge;
        if (!_options.scaleBfactor) return atom.bfactor;
        float range = _options.maxBfactor - _options.minBfactor;
        // From 10 to 30, a B-factor of 15 becomes 0.25. Equal B-factors all become 0, which avoids
        // dividing by zero.
        return range > 0 ? (atom.bfactor - _options.minBfactor) / range : 0;
    }
}
