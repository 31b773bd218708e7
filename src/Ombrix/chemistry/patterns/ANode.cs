namespace Ombrix.Molecular.PatternMatching;

/// <summary>
/// A place in a pattern of bonded atoms. Patterns are written as one chained expression: each call returns the node
/// to go on from. Once built they are only read, so any thread may match them.
/// </summary>
public abstract class ANode
{
    /// <summary>The bond that leads to a node. The numbers are those of <see cref="Data.Bond.Kind"/>.</summary>
    public enum EBondType { Any, Single, Double, Triple, Aromatic }

    public Pattern? Pattern { get; private protected set; }
    /// <summary>The branch point whose sub-chain this node belongs to.</summary>
    public Branch? BranchRoot { get; private protected set; }

    /// <summary>Attaches the next node and returns it.</summary>
    public abstract ANode Link(ANode node, EBondType bondType);

    /// <summary>Whether this node and all after it fit the atom, reached by the previous bond, and what is bonded to it.</summary>
    public abstract bool Match_Internal(Data.Atom atom, Match match, Rules rules, Data.Bond? previousBond = null);

    /// <summary>Back to the branch point, for its next sub-chain.</summary>
    public Branch EndBranch() => BranchRoot ?? throw new InvalidOperationException("EndBranch must be called in a branch");

    public Pattern EndPattern() => Pattern ?? throw new InvalidOperationException("EndPattern must be called in a pattern");

    private protected ANode Attach(ANode node, Branch? branchRoot)
    {
        (node.Pattern, node.BranchRoot) = (Pattern, branchRoot);
        return node;
    }
}
