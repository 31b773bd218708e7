using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Computations;

/// <summary>Tells from bond angles, rings and neighbours how each atom of a structure is hybridized.</summary>
public sealed class Hybridization
{
    public enum EHybridization { SP, SP2, SP3 }

    readonly BondGraph _Graph;
    readonly EHybridization[] _Hybridization;

    public Hybridization(Data.Complex complex, List<Ring>? complexRings) : this(new BondGraph(complex), complexRings) { }

    internal Hybridization(BondGraph graph, List<Ring>? complexRings)
    {
        _Graph = graph;
        _Hybridization = Array.ConvertAll(graph.Atoms, BasicAssign);
        if (complexRings != null) RefineRings(complexRings);
        Antialiasing();
    }

    public EHybridization GetHybridization(Data.Atom atom) => _Hybridization[_Graph.NumberOf(atom)];

    internal EHybridization GetHybridization(int atom) => _Hybridization[atom];

    static EHybridization BasicAssign(Data.Atom atom)
    {
        if (atom.bonds.Count < 2 || IsStraight(atom)) return EHybridization.SP;
        // An amine without its hydrogen is bent like an imine, and only the lengths of its bonds tell which it is.
        if (atom is { element.atomicNumber: 7, bonds.Count: 2 }) return EHybridization.SP2;
        return CalculateAverageBondsAngle(atom, atom.bonds) > 115 ? EHybridization.SP2 : EHybridization.SP3;
    }

    /// <summary>Whether the atom lies on a line with its two neighbours.</summary>
    public static bool IsStraight(Data.Atom atom) => atom.bonds.Count == 2 && CalculateAverageBondsAngle(atom, atom.bonds) > 155;

    /// <summary>The mean angle, in degrees, between every two of the atom's bonds.</summary>
    public static float CalculateAverageBondsAngle(Data.Atom atom, List<Data.Bond> bonds)
    {
        float sum = 0;
        for (int i = 1; i < bonds.Count; i++)
            for (int j = 0; j < i; j++) sum += Reading.BondAngle(bonds[i].GetOtherAtom(atom), atom, bonds[j].GetOtherAtom(atom));
        return sum / (bonds.Count * (bonds.Count - 1) / 2);
    }

    /// <summary>
    /// Angles within a small ring say little, so its atoms without a branch count as SP2. Whether such a ring is flat
    /// matters only when it could be aromatic, and is looked at then.
    /// </summary>
    void RefineRings(List<Ring> rings)
    {
        foreach (var ring in rings)
        {
            if (ring.Length is not (5 or 6)) continue;
            foreach (var atom in ring.GetAtoms())
                if (Reading.CountBondedHeavyAtoms(atom) == 2) _Hybridization[_Graph.NumberOf(atom)] = EHybridization.SP2;
        }
    }

    /// <summary>Raises atoms that have no neighbour to share a multiple bond with. Atoms raised earlier count as raised.</summary>
    void Antialiasing()
    {
        for (int atom = 0; atom < _Hybridization.Length; atom++)
        {
            if (_Hybridization[atom] == EHybridization.SP3 || _Graph.Atoms[atom].bonds.Count == 1) continue;
            if (!IsHeldByNeighbor(atom)) _Hybridization[atom]++;
        }
    }

    bool IsHeldByNeighbor(int atom)
    {
        foreach (int number in _Graph.NeighborsOf(atom))
        {
            var neighbor = _Graph.Atoms[number];
            bool holds = neighbor.bonds.Count == 1
                ? !Valence.IsSaturated(neighbor)
                : _Hybridization[number] <= _Hybridization[atom];            // an SP carbon shares double bonds too, as in ketene
            if (holds) return true;
        }
        return false;
    }
}
