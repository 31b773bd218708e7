using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Computations;

/// <summary>A ring of atoms in cyclic order: each is bonded to the next, and the last to the first.</summary>
public sealed class Ring
{
    // In ångström. The atoms of a chair lie 0.25 from their plane, aromatic ones hardly a tenth of that.
    const float FlatRing = 0.15f, LongestAromaticBond = 1.5f;

    readonly List<Data.Atom> _Atoms = [];
    readonly List<Data.Bond> _Bonds = [];
    bool _PotentiallyAromatic;

    public int Length => _Atoms.Count;

    public void AddAtom(Data.Atom atom) => _Atoms.Add(atom);

    public IReadOnlyList<Data.Atom> GetAtoms() => _Atoms;

    /// <summary>The ring's bonds once <see cref="SortAndProcessBonds"/> has found them, else none.</summary>
    public IReadOnlyList<Data.Bond> GetBonds() => _Bonds;

    public bool Contains(Data.Atom atom) => _Atoms.Contains(atom);

    public bool IsPotentiallyAromatic() => _PotentiallyAromatic;

    /// <summary>
    /// Whether the ring is flat and none of its carbons are joined by a plainly single bond. Without hydrogens, only that
    /// tells cyclohexane from benzene.
    /// </summary>
    public bool HasAromaticShape()
    {
        for (int i = 0; i < Length; i++)
            if (_Atoms[i].element.atomicNumber == 6 && Next(i).element.atomicNumber == 6
                && Vector3.Distance(_Atoms[i].GetSciencePosition(), Next(i).GetSciencePosition()) > LongestAromaticBond) return false;
        return HeightOverPlane() < FlatRing;
    }

    /// <summary>How far the atoms lie from their common plane, as the root of the mean square.</summary>
    float HeightOverPlane()
    {
        var center = Vector3.Zero;
        foreach (var atom in _Atoms) center += atom.GetSciencePosition() / Length;
        var normal = Vector3.Zero;
        for (int i = 0; i < Length; i++)
            normal += Vector3.Cross(_Atoms[i].GetSciencePosition() - center, Next(i).GetSciencePosition() - center);
        normal = Vector3.Normalize(normal);

        float sum = 0;
        foreach (var atom in _Atoms)
        {
            float height = Vector3.Dot(atom.GetSciencePosition() - center, normal);
            sum += height * height;
        }
        return MathF.Sqrt(sum / Length);
    }

    Data.Atom Next(int i) => _Atoms[(i + 1) % Length];

    /// <summary>Marks the ring and makes its bonds aromatic.</summary>
    public void SetPotentiallyAromatic()
    {
        for (int i = 0; i < Length; i++)
            (Reading.GetBond(_Atoms[i], Next(i)) ?? throw NotBonded()).kind = Data.Bond.Kind.Aromatic;
        _PotentiallyAromatic = true;
    }

    /// <summary>Brings the atoms into cyclic order and finds the bonds between them.</summary>
    public void SortAndProcessBonds()
    {
        for (int i = 0; i < Length; i++)
        {
            if (i + 2 < Length && Reading.GetBond(_Atoms[i], _Atoms[i + 1]) == null)
            {
                int next = _Atoms.FindIndex(i + 2, atom => Reading.GetBond(_Atoms[i], atom) != null);
                if (next < 0) throw NotBonded();
                (_Atoms[i + 1], _Atoms[next]) = (_Atoms[next], _Atoms[i + 1]);
            }
            _Bonds.Add(Reading.GetBond(_Atoms[i], Next(i)) ?? throw NotBonded());
        }
    }

    static InvalidOperationException NotBonded() => new("Two atoms in a ring are not bonded to each other");
}
