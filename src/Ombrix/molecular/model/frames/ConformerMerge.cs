using System.Runtime.InteropServices;

namespace Ombrix.Molecular.Structure.Extension;

/// <summary>
/// Merges the frames of a complex into one molecule. Elements of two frames are the same when all that names them is:
/// their names and numbers, those of what they belong to, and their place among equals.
/// </summary>
sealed class ConformerMerge
{
    /// <summary>The share of the frames that an element must be in, on average, for the frames to be conformers of one structure.</summary>
    const float AlikeFrom = 0.85f;

    readonly int _frameCount;
    readonly Data.Molecule _merged;
    readonly Dictionary<(string name, int occurrence), Data.Chain> _chains = [];
    readonly Dictionary<(Data.Chain chain, int serial, string name, int occurrence), Data.Residue> _residues = [];
    readonly Dictionary<(Data.Residue residue, string symbol, string name, string? alts, bool isHet, int occurrence), Data.Atom> _atoms = [];
    readonly Dictionary<(Data.Atom, Data.Atom), Data.Bond> _bonds = [];
    long _chainVisits, _residueVisits, _atomVisits, _bondVisits;

    // The merged atoms of the frame at hand by their source, and the atom names of its residue at hand.
    readonly Dictionary<Data.Atom, Data.Atom> _mergedOf = [];
    readonly Occurrences<(string, string?)> _atomNames = new();

    /// <summary>The complex with the merged molecule. It keeps the remarks and the volumes.</summary>
    public Data.Complex Result { get; }

    /// <summary>Whether the frames have enough in common. In a small structure, a few differences weigh nothing.</summary>
    public bool IsAlike =>
        (_chainVisits < 2 || Share(_chainVisits, _chains.Count) > AlikeFrom)
        && (_residueVisits < 11 || Share(_residueVisits, _residues.Count) > AlikeFrom)
        && (_atomVisits < 10_001 || Share(_atomVisits, _atoms.Count) > AlikeFrom)
        && (_bondVisits < 20_001 || Share(_bondVisits, _bonds.Count) > AlikeFrom);

    public ConformerMerge(Data.Complex source)
    {
        var frames = source.molecules;
        _frameCount = frames.Count;
        _merged = Copy.ShallowCopy(frames[0], includeMeta: true, includeConformer: false);
        _merged.conformer = new(0, _frameCount, [.. frames.Select(frame => frame.name)], [.. frames.Select(frame => frame.associated)]);
        Result = Copy.ShallowCopy(source, includeMeta: true);
        Result.Add(_merged);
        Result.GetVolumes().AddRange(source.GetVolumes());

        for (int i = 0; i < _frameCount; i++) Merge(frames[i], i);
    }

    float Share(long visits, int count) => (float)visits / _frameCount / count;

    void Merge(Data.Molecule molecule, int frame)
    {
        _mergedOf.Clear();
        var names = new Occurrences<string>();
        foreach (var chain in molecule.chains)
        {
            _chainVisits++;
            ref var merged = ref CollectionsMarshal.GetValueRefOrAddDefault(_chains, (chain.name, names.Next(chain.name)), out bool isKnown);
            if (!isKnown) _merged.Add(merged = Copy.ShallowCopy(chain, includeMeta: true));
            Merge(chain, merged!, frame);
        }
    }

    void Merge(Data.Chain chain, Data.Chain mergedChain, int frame)
    {
        var names = new Occurrences<(int, string)>();
        foreach (var residue in chain.residues)
        {
            _residueVisits++;
            var key = (mergedChain, residue.serial, residue.name, names.Next((residue.serial, residue.name)));
            ref var merged = ref CollectionsMarshal.GetValueRefOrAddDefault(_residues, key, out bool isKnown);
            if (!isKnown) mergedChain.Add(merged = Copy.ShallowCopy(residue, includeMeta: true));
            Merge(residue, merged!, frame);
        }
    }

    void Merge(Data.Residue residue, Data.Residue mergedResidue, int frame)
    {
        _atomNames.Clear();
        foreach (var atom in residue.atoms)
        {
            _atomVisits++;
            int occurrence = _atomNames.Next((atom.name, atom.alts));
            var key = (mergedResidue, atom.element.symbol, atom.name, atom.alts, atom.isHet, occurrence);
            ref var merged = ref CollectionsMarshal.GetValueRefOrAddDefault(_atoms, key, out bool isKnown);
            if (!isKnown)
            {
                merged = Copy.ShallowCopy(atom, includeMeta: true, includeConformer: false);
                if (occurrence > 1) merged.name += occurrence;
                merged.serial = _atoms.Count;
                merged.conformer = new(new bool[_frameCount], new Vector3[_frameCount], new Vector3[_frameCount]);
                mergedResidue.Add(merged);
            }
            merged!.conformer!.GetExists()[frame] = true;
            merged.conformer.SetSciencePosition(frame, atom.GetSciencePosition());
            _mergedOf[atom] = merged;

            foreach (var bond in atom.bonds) Merge(bond, mergedResidue, frame);
        }
    }

    /// <summary>Merges a bond when both of its atoms have been; that is once for each frame.</summary>
    void Merge(Data.Bond bond, Data.Residue mergedResidue, int frame)
    {
        if (!_mergedOf.TryGetValue(bond.atom1, out var atom1) || !_mergedOf.TryGetValue(bond.atom2, out var atom2)) return;
        _bondVisits++;
        ref var merged = ref CollectionsMarshal.GetValueRefOrAddDefault(_bonds, atom2.IsOlderThan(atom1) ? (atom2, atom1) : (atom1, atom2), out bool isKnown);
        if (!isKnown)
        {
            merged = Copy.ShallowCopy(bond, atom1, atom2, includeMeta: true, includeConformer: false);
            merged.conformer = new(new bool[_frameCount], new byte[_frameCount]);
            mergedResidue.Add(merged);
        }
        merged!.conformer!.GetExists()[frame] = true;
        merged.conformer.SetOrder(frame, (byte)bond.kind);
    }

    /// <summary>Counts equal names, from 1 on.</summary>
    sealed class Occurrences<T> where T : notnull
    {
        readonly Dictionary<T, int> _counts = [];

        public int Next(T name) => ++CollectionsMarshal.GetValueRefOrAddDefault(_counts, name, out _);

        public void Clear() => _counts.Clear();
    }
}
