namespace Ombrix.Molecular.PatternMatching;

/// <summary>
/// A branch point: an atom with up to three sub-chains and no other bonds. Every way to share out the atom's bonds
/// among the sub-chains is tried, and the first that fits wins.
/// </summary>
public sealed class Branch(ANode content) : ANode
{
    // For one, two and three branches: the orders in which they are given to the atom's bonds.
    static readonly int[][][] Combinations =
    [
        [[0]],
        [[0, 1], [1, 0]],
        [[0, 1, 2], [0, 2, 1], [1, 2, 0], [1, 0, 2], [2, 0, 1], [2, 1, 0]],
    ];

    readonly List<(ANode node, EBondType bond)> _Branches = [];

    /// <summary>What the branch atom itself must match.</summary>
    public ANode Content => content;

    public override ANode Link(ANode node, EBondType bondType)
    {
        if (_Branches.Count == Combinations.Length)
            throw new InvalidOperationException("Current algorithm doesn't support more than 3 branches");
        _Branches.Add((node, bondType));
        return Attach(node, this);
    }

    public override bool Match_Internal(Data.Atom atom, Match match, Rules rules, Data.Bond? previousBond = null)
    {
        if (atom.bonds.Count != _Branches.Count + (previousBond == null ? 0 : 1)) return false;

        int atomsBefore = match.SaveState();
        if (!content.Match_Internal(atom, match, rules, previousBond)) return false;
        if (_Branches.Count == 0) return true;

        int atomsWithContent = match.SaveState();
        foreach (int[] order in Combinations[_Branches.Count - 1])
        {
            var state = rules.SaveState();
            if (MatchBranches(order, atom, match, rules, previousBond)) return true;
            match.RestoreState(atomsWithContent);
            rules.RestoreState(state);
        }
        match.RestoreState(atomsBefore);
        return false;
    }

    bool MatchBranches(int[] order, Data.Atom atom, Match match, Rules rules, Data.Bond? previousBond)
    {
        int next = 0;
        foreach (var bond in atom.bonds)
        {
            if (bond == previousBond) continue;
            var (node, bondType) = _Branches[order[next++]];
            if (!rules.BondMatch(bondType, bond) || !node.Match_Internal(bond.GetOtherAtom(atom), match, rules, bond)) return false;
        }
        return true;
    }
}
