using Ombrix.Molecular.PatternMatching;

namespace Ombrix.Molecular.Computations;

/// <summary>
/// Gives the bonds of a matched functional group the group's bond orders. A bond that a group has fixed can only be
/// matched with that order from then on.
/// </summary>
/// <param name="hybridization">Keeps double bonds off tetrahedral carbons: without hydrogens, the open end of a sugar has the bonds of an acid.</param>
public sealed class FunctionalGroupsRules(HashSet<Data.Bond> changedBonds, Hybridization hybridization) : Rules
{
    new sealed class StateSave(int count) : Rules.StateSave
    {
        public readonly int Count = count;
    }

    /// <summary>The orders that the match under way would set.</summary>
    readonly List<(Data.Bond bond, ANode.EBondType type)> _BondsToChange = [];

    public override void OnStart() => _BondsToChange.Clear();

    public override bool BondMatch(ANode.EBondType expected, Data.Bond nextBond)
    {
        if ((int)nextBond.kind != (int)expected && changedBonds.Contains(nextBond)) return false;
        if (expected == ANode.EBondType.Double && (IsTetrahedralCarbon(nextBond.atom1) || IsTetrahedralCarbon(nextBond.atom2))) return false;
        _BondsToChange.Add((nextBond, expected));
        return true;
    }

    bool IsTetrahedralCarbon(Data.Atom atom) =>
        atom.element.atomicNumber == 6 && hybridization.GetHybridization(atom) == Hybridization.EHybridization.SP3;

    public override Rules.StateSave SaveState() => new StateSave(_BondsToChange.Count);

    public override void RestoreState(Rules.StateSave? state)
    {
        int count = ((StateSave)state!).Count;
        _BondsToChange.RemoveRange(count, _BondsToChange.Count - count);
    }

    public override void OnMatch()
    {
        // From the last to the first, so that of two orders for a bond the one matched first stays.
        for (int i = _BondsToChange.Count - 1; i >= 0; i--)
        {
            var (bond, type) = _BondsToChange[i];
            bond.kind = (Data.Bond.Kind)type;
            changedBonds.Add(bond);
        }
    }
}

/// <summary>Compares the shape of an atom's surroundings and lets every bond order pass.</summary>
public sealed class FunctionalGroupsRulesIgnoreBondKind : Rules
{
    public override bool BondMatch(ANode.EBondType expected, Data.Bond nextBond) => true;
}

/// <summary>Compares bond orders as they are before a Kekulé structure is chosen: an aromatic bond counts as single.</summary>
sealed class AromaticAsSingleRules : Rules
{
    public override bool BondMatch(ANode.EBondType expected, Data.Bond nextBond) =>
        nextBond.kind == Data.Bond.Kind.Aromatic ? expected is ANode.EBondType.Any or ANode.EBondType.Single : base.BondMatch(expected, nextBond);
}
