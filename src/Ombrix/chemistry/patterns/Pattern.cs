using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.PatternMatching;

/// <summary>A small motif of bonded atoms, tried at one atom or everywhere in a structure.</summary>
public sealed class Pattern : ANode
{
    static readonly Rules s_DefaultRules = new();

    ANode? _Node;

    public Pattern() => Pattern = this;

    /// <summary>The element at which every match starts.</summary>
    public Atom.EType FirstType => (_Node is Branch branch ? branch.Content : _Node) is Atom atom ? atom.Type : Atom.EType.Any;

    /// <summary>Sets the first node and returns it.</summary>
    public ANode Set(ANode node) => Attach(_Node = node, null);

    public override ANode Link(ANode node, EBondType bondType) => throw new NotImplementedException("Link should be called on patterns");

    public bool MatchAtom(Data.Atom atom, out Match match, Rules? rules = null) => MatchAtom(atom, match = new(), rules ?? s_DefaultRules);

    /// <param name="match">Takes the atoms in place of those it holds, so that one serves for many attempts.</param>
    internal bool MatchAtom(Data.Atom atom, Match match, Rules rules)
    {
        rules.OnStart();
        match.RestoreState(0);
        if (!Match_Internal(atom, match, rules)) return false;
        rules.OnMatch();
        return true;
    }

    /// <summary>Tries the pattern at every atom of every frame. The matches are null when there are none.</summary>
    public bool MatchAll(Data.Complex complex, ref List<Match>? matches, Rules? customRule = null)
    {
        matches = null;
        foreach (var atom in Reading.GetAtoms(complex))
            if (MatchAtom(atom, out var match, customRule)) (matches ??= []).Add(match);
        return matches != null;
    }

    public override bool Match_Internal(Data.Atom atom, Match match, Rules rules, Data.Bond? previousBond = null) =>
        _Node != null && _Node.Match_Internal(atom, match, rules, previousBond);
}
