/*
 * Tests an atom's element and attributes, then hands the atom across the following bond to the
 * next node, so a chain matches by recursion. Link builds the chain beforehand; matching only
 * reads the nodes and collects atoms in the Match, which a failed attempt leaves as it was.
 */
namespace Ombrix.Molecular.PatternMatching;

/// <summary>A test of one atom. With a next node it is a link of a chain and has no bonds but the chain's.</summary>
public sealed partial class Atom(Atom.EType type) : ANode
{
    readonly List<IAttribute> _Attributes = [];
    ANode? _NextNode;
    EBondType _NextBond;

    public EType Type => type;

    public Atom AddAttribute(IAttribute attribute)
    {
        _Attributes.Add(attribute);
        return this;
    }

    public override ANode Link(ANode node, EBondType bondType)
    {
        if (_NextNode != null) throw new InvalidOperationException("Atom can only be linked once");
        (_NextNode, _NextBond) = (node, bondType);
        return Attach(node, BranchRoot);
    }

    public override bool Match_Internal(Data.Atom atom, Match match, Rules rules, Data.Bond? previousBond = null)
    {
        if (type != EType.Any && (int)type != atom.element.atomicNumber) return false;

        var modifications = new AttributesModifications();
        foreach (var attribute in _Attributes)
            if (!attribute.Match(this, atom, ref modifications)) return false;

        // The last node leaves the atom's other bonds unchecked; an attribute such as IsTerminal
        // can limit them.
        if (_NextNode == null)
        {
            match.PushAtom(atom);
            return true;
        }

        // The first link may have one bond, the one ahead; a later link has two, one behind and
        // one ahead.
        if (!modifications.IgnoreBonding && atom.bonds.Count != (previousBond == null ? 1 : 2)) return false;
        if (OtherBond(atom, previousBond) is not { } next || !rules.BondMatch(_NextBond, next)) return false;

        match.PushAtom(atom);
        if (_NextNode.Match_Internal(next.GetOtherAtom(atom), match, rules, next)) return true;
        // The nodes after this one have already taken back their atoms, so the last in the list is
        // this one.
        match.PopAtom();
        return false;
    }

    static Data.Bond? OtherBond(Data.Atom atom, Data.Bond? previousBond)
    {
        foreach (var bond in atom.bonds)
            if (bond != previousBond) return bond;
        return null;
    }
}
