using Ombrix.Molecular.Structure.Extension;
using static Ombrix.Molecular.Computations.Hybridization.EHybridization;

namespace Ombrix.Molecular.Computations;

// Double and triple bonds by their length.
partial class Bonding
{
    /// <summary>Pairs of elements with the square of the longest bond, in ångström, that still has this order.</summary>
    static readonly (int, int, float)[] TripleBondLengths =
    [
        (6, 6, 1.25f * 1.25f),
        (6, 7, 1.22f * 1.22f),
    ];

    /// <inheritdoc cref="TripleBondLengths"/>
    static readonly (int, int, float)[] DoubleBondLengths =
    [
        (6, 6, 1.38f * 1.38f),
        (6, 8, 1.28f * 1.28f),
        (6, 16, 1.70f * 1.70f),
        (7, 7, 1.32f * 1.32f),
    ];

    /// <summary>Gives the bond the kind when it is short enough for it.</summary>
    static bool CheckBondLength(Data.Atom atom1, Data.Atom atom2, (int, int, float)[] lengths, Data.Bond.Kind kind)
    {
        var elements = (atom1.element.atomicNumber, atom2.element.atomicNumber);
        float distanceSqr = Vector3.DistanceSquared(atom1.GetSciencePosition(), atom2.GetSciencePosition());
        foreach (var (a, b, limit) in lengths)
        {
            if (elements != (a, b) && elements != (b, a) || distanceSqr > limit) continue;
            Reading.GetBond(atom1, atom2)!.kind = kind;
            return true;
        }
        return false;
    }

    static bool IsTriple(Data.Atom a, Data.Atom b) => CheckBondLength(a, b, TripleBondLengths, Data.Bond.Kind.CovalentTriple);
    static bool IsDouble(Data.Atom a, Data.Atom b) => CheckBondLength(a, b, DoubleBondLengths, Data.Bond.Kind.CovalentDouble);

    bool IsSettled(Data.Bond bond) => _AromaticBonds.Contains(bond) || _ChangedBonds.Contains(bond);

    void AssignBondOrder(BondGraph graph, Hybridization hybridization)
    {
        foreach (var atom in graph.Atoms)
            if (IsTerminalOxygen(atom)) AssignAroundTerminalOxygen(atom);
        for (int i = 0; i < graph.Atoms.Length; i++) AssignByHybridization(graph.Atoms[i], i, graph, hybridization);
    }

    static bool IsTerminalOxygen(Data.Atom atom) => atom is { element.atomicNumber: Oxygen, bonds.Count: 1 };

    /// <summary>Gives its double bond first to the oxygen, which has no other choice, and then what is left to the atom that carries it.</summary>
    void AssignAroundTerminalOxygen(Data.Atom oxygen)
    {
        var own = oxygen.bonds[0];
        var carrier = own.GetOtherAtom(oxygen);
        AssignWithinValences(own);
        foreach (var bond in carrier.bonds) AssignWithinValences(bond);
    }

    void AssignWithinValences(Data.Bond bond)
    {
        int free = Math.Min(Valence.CountFreeValences(bond.atom1), Valence.CountFreeValences(bond.atom2));
        if (free <= 0 || IsSettled(bond)) return;
        if (free >= 2 && IsTriple(bond.atom1, bond.atom2) || IsDouble(bond.atom1, bond.atom2)) _ChangedBonds.Add(bond);
    }

    void AssignByHybridization(Data.Atom atom, int number, BondGraph graph, Hybridization hybridization)
    {
        var state = hybridization.GetHybridization(number);
        if (state == SP3 || Valence.IsSaturated(atom)) return;
        bool isTerminal = atom.bonds.Count == 1;
        var neighbors = graph.NeighborsOf(number);
        for (int i = 0; i < neighbors.Length; i++)
        {
            var bond = atom.bonds[i];
            var other = graph.Atoms[neighbors[i]];
            var otherState = hybridization.GetHybridization(neighbors[i]);
            if (otherState == SP3 || bond.kind != Data.Bond.Kind.CovalentSingle || IsSettled(bond) || Valence.IsSaturated(other)) continue;

            bool isOtherTerminal = other.bonds.Count == 1;
            bool changed =
                state == SP && (otherState == SP || isOtherTerminal) || otherState == SP && isTerminal ? IsTriple(atom, other) :
                state == SP2 && (otherState == SP2 || isOtherTerminal) || otherState == SP2 && isTerminal ? IsDouble(atom, other) :
                isTerminal && isOtherTerminal && (IsTriple(atom, other) || IsDouble(atom, other));
            if (changed && Valence.IsSaturated(atom)) return;
        }
    }
}
