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

    internal static bool IsSaturated(Data.Atom atom) => FreeValences(atom) <= 0;

    static int FreeValences(Data.Atom atom) => atom.element.valence - Valence.ComputeValence(atom);

    void AssignBondOrder(Hybridization hybridization)
    {
        var atoms = Reading.ListAtoms(complex);
        // A terminal oxygen has no other bond to choose from, so it comes first.
        foreach (var atom in atoms)
            if (IsTerminalOxygen(atom)) AssignAroundTerminalOxygen(atom);
        foreach (var atom in atoms) AssignAroundTerminalOxygen(atom);
        foreach (var atom in atoms) AssignByHybridization(atom, hybridization);
    }

    void AssignAroundTerminalOxygen(Data.Atom atom)
    {
        foreach (var bond in atom.bonds)
        {
            var other = bond.GetOtherAtom(atom);
            if (IsSettled(bond) || !HasTerminalOxygen(other)) continue;
            int free = Math.Min(FreeValences(atom), FreeValences(other));
            if (free >= 2 && IsTriple(atom, other) || free >= 1 && IsDouble(atom, other)) _ChangedBonds.Add(bond);
        }
    }

    static bool IsTerminalOxygen(Data.Atom atom) => atom is { element.atomicNumber: Oxygen, bonds.Count: 1 };

    static bool HasTerminalOxygen(Data.Atom atom)
    {
        foreach (var bond in atom.bonds)
            if (IsTerminalOxygen(bond.GetOtherAtom(atom))) return true;
        return false;
    }

    void AssignByHybridization(Data.Atom atom, Hybridization hybridization)
    {
        if (IsSaturated(atom)) return;
        var state = hybridization.GetHybridization(atom);
        bool isTerminal = atom.bonds.Count == 1;
        foreach (var bond in atom.bonds)
        {
            var other = bond.GetOtherAtom(atom);
            if (bond.kind != Data.Bond.Kind.CovalentSingle || IsSettled(bond) || IsSaturated(other)) continue;

            var otherState = hybridization.GetHybridization(other);
            bool isOtherTerminal = other.bonds.Count == 1;
            bool changed =
                state == SP && (otherState == SP || isOtherTerminal) || otherState == SP && isTerminal ? IsTriple(atom, other) :
                state == SP2 && (otherState == SP2 || isOtherTerminal) || otherState == SP2 && isTerminal ? IsDouble(atom, other) :
                isTerminal && isOtherTerminal && (IsTriple(atom, other) || IsDouble(atom, other));
            if (changed && IsSaturated(atom)) return;
        }
    }
}
