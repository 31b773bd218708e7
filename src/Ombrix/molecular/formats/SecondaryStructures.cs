using Ombrix.Molecular.Database;
using Ombrix.Molecular.Structure.Extension;
using static Ombrix.Molecular.Structure.Data.Residue;

namespace Ombrix.Molecular.Formats;

/// <summary>The helices and strands that a file declares, and the residues that they cover.</summary>
sealed class SecondaryStructures
{
    /// <summary>Residue numbers have four digits, and a helix has more than one residue.</summary>
    const int MostInChain = 5000;

    readonly Dictionary<string, List<(int first, int last, SecondaryStructure kind)>> _rangesByChain = [];

    /// <summary>Both ends belong to it. What spans two chains is no helix or strand.</summary>
    public void Add(SecondaryStructure kind, string firstChain, int first, string lastChain, int last)
    {
        if (firstChain != lastChain || last < first) return;
        if (!_rangesByChain.TryGetValue(firstChain, out var ranges)) _rangesByChain[firstChain] = ranges = [];
        if (ranges.Count < MostInChain) ranges.Add((first, last, kind));
    }

    /// <summary>Marks the residues of a molecule. When the file declares any, its other amino acids are coil.</summary>
    public void ApplyTo(Data.Molecule molecule)
    {
        if (_rangesByChain.Count == 0) return;
        foreach (var chain in molecule.chains)
        {
            var ranges = RangesOf(chain);
            foreach (var residue in chain.residues)
            {
                if (residue.data.residueType == ResidueData.ResidueType.Amino) residue.ss = SecondaryStructure.Coil;
                foreach (var (first, last, kind) in ranges)
                    if (residue.serial >= first && residue.serial <= last) residue.ss = kind;
            }
        }
    }

    /// <summary>The helices and strands of a chain: neighbours in the sequence that belong to one.</summary>
    public static IEnumerable<(SecondaryStructure kind, Data.Residue first, Data.Residue last)> In(Data.Chain chain)
    {
        Data.Residue? first = null, last = null;
        foreach (var residue in chain.residues)
        {
            if (first != null && residue.ss == first.ss && residue.serial == last!.serial + 1)
            {
                last = residue;
                continue;
            }
            if (first != null) yield return (first.ss, first, last!);
            first = last = residue.ss is SecondaryStructure.Helix or SecondaryStructure.Sheet ? residue : null;
        }
        if (first != null) yield return (first.ss, first, last!);
    }

    // Modified amino acids stand in the hetero chain "HA" and belong to the helices of chain A.
    List<(int first, int last, SecondaryStructure kind)> RangesOf(Data.Chain chain) =>
        _rangesByChain.TryGetValue(chain.name, out var ranges) || (Reading.IsHetChain(chain) && _rangesByChain.TryGetValue(chain.name[1..], out ranges)) ? ranges : [];
}
