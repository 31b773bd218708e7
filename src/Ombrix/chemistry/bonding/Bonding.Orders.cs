using Ombrix.Molecular.Structure.Extension;
using static Ombrix.Molecular.Computations.Hybridization.EHybridization;

namespace Ombrix.Molecular.Computations;

// Double and triple bonds by their length.
partial class Bonding
{
    /// <summary>Pairs of elements with the longest bond, in ångström, that still has this order.</summary>
    static readonly (int, int, float)[] TripleBondLengths = [(6, 6, 1.25f), (6, 7, 1.22f)];

    /// <inheritdoc cref="TripleBondLengths"/>
    static readonly (int, int, float)[] DoubleBondLengths = [(6, 6, 1.38f), (6, 7, 1.32f), (6, 8, 1.28f), (6, 16, 1.70f), (7, 7, 1.32f)];

    static bool IsTriple(Data.Bond bond) => Excess(bond, TripleBondLengths) <= 0;
    static bool IsDouble(Data.Bond bond) => Excess(bond, DoubleBondLengths) <= 0;

    /// <summary>How much longer the bond is than one of this order can be.</summary>
    static float Excess(Data.Bond bond, (int, int, float)[] lengths)
    {
        var elements = (bond.atom1.element.atomicNumber, bond.atom2.element.atomicNumber);
        foreach (var (a, b, longest) in lengths)
            if (elements == (a, b) || elements == (b, a))
                return Vector3.Distance(bond.atom1.GetSciencePosition(), bond.atom2.GetSciencePosition()) - longest;
        return float.PositiveInfinity;
    }

    bool IsSettled(Data.Bond bond) => _AromaticBonds.Contains(bond) || _ChangedBonds.Contains(bond);

    /// <summary>
    /// A terminal oxygen has no other choice and comes first. Of the other bonds, the shortest for its elements has the
    /// best claim to the valences that are left. Nitrogens take a charge only when nothing else is left for the carbon.
    /// </summary>
    void AssignBondOrder(BondGraph graph, Hybridization hybridization)
    {
        foreach (var atom in graph.Atoms)
            if (IsTerminalOxygen(atom)) AssignWithinValences(atom.bonds[0]);

        var bonds = FindShortBonds(graph, hybridization);
        foreach (var bond in bonds) AssignWithinValences(bond);
        foreach (var bond in bonds) AssignToCation(bond);
    }

    static bool IsTerminalOxygen(Data.Atom atom) => atom is { element.atomicNumber: Oxygen, bonds.Count: 1 };

    /// <summary>The bonds that could be double by their length, the shortest first.</summary>
    List<Data.Bond> FindShortBonds(BondGraph graph, Hybridization hybridization)
    {
        var found = new List<(float excess, Data.Bond bond)>();
        for (int i = 0; i < graph.Atoms.Length; i++)
        {
            if (hybridization.GetHybridization(i) == SP3) continue;
            var neighbors = graph.NeighborsOf(i);
            for (int k = 0; k < neighbors.Length; k++)
            {
                if (neighbors[k] < i || hybridization.GetHybridization(neighbors[k]) == SP3) continue;
                var bond = graph.Atoms[i].bonds[k];
                if (Excess(bond, DoubleBondLengths) is <= 0 and var excess && !IsSettled(bond)) found.Add((excess, bond));
            }
        }
        return [.. found.OrderBy(bond => bond.excess).Select(bond => bond.bond)];
    }

    void AssignWithinValences(Data.Bond bond)
    {
        int free = Math.Min(CountFreeValences(bond.atom1), CountFreeValences(bond.atom2));
        if (free <= 0 || IsSettled(bond) || !IsDouble(bond)) return;
        bond.kind = free >= 2 && IsTriple(bond) ? Data.Bond.Kind.CovalentTriple : Data.Bond.Kind.CovalentDouble;
        _ChangedBonds.Add(bond);
    }

    /// <summary>A valence may be there for a hydrogen that the file leaves out: only on a line does an atom have two double bonds.</summary>
    static int CountFreeValences(Data.Atom atom) =>
        atom.bonds.Exists(bond => bond.kind == Data.Bond.Kind.CovalentDouble) && !Hybridization.IsStraight(atom) ? 0 : Valence.CountFreeValences(atom);

    /// <summary>Gives a carbon its double bond to a nitrogen that has three bonds already, as in a protonated Schiff base.</summary>
    void AssignToCation(Data.Bond bond)
    {
        var (carbon, nitrogen) = bond.atom1.element.atomicNumber == Carbon ? (bond.atom1, bond.atom2) : (bond.atom2, bond.atom1);
        if (carbon.element.atomicNumber != Carbon || Valence.IsSaturated(carbon) || IsSettled(bond)) return;
        if (nitrogen is not { element.atomicNumber: Nitrogen, bonds.Count: 3 } || Valence.ComputeValence(nitrogen) > 3) return;
        bond.kind = Data.Bond.Kind.CovalentDouble;
        _ChangedBonds.Add(bond);
    }

    /// <summary>Files seldom give charges, but a nitrogen with four bonds has one, and other programs refuse it without.</summary>
    static void ChargeCations(BondGraph graph)
    {
        foreach (var atom in graph.Atoms)
            if (atom is { element.atomicNumber: Nitrogen, formalCharge: 0, bonds.Count: 3 or 4 } && Valence.ComputeValence(atom) == 4
                && atom.bonds.TrueForAll(bond => AlternateLocations.IsMain(bond.GetOtherAtom(atom)))) atom.formalCharge = 1;
    }
}
