using Bond = Ombrix.Molecular.PatternMatching.ANode.EBondType;

namespace Ombrix.Molecular.PatternMatching;

/// <summary>
/// Builds patterns from short texts. An atom is an element's symbol or * for any, with what else is asked of it in
/// braces: {terminal} for exactly one bond, {2H} for two hydrogens. Bonds are - and =, and a part in parentheses is a
/// branch: "O{terminal}=C(-N)(-*)" is an amide seen from its oxygen.
/// </summary>
ref struct PatternText
{
    ReadOnlySpan<char> _rest;

    public static Pattern Read(string text)
    {
        var reader = new PatternText { _rest = text };
        var pattern = new Pattern();
        reader.ReadNode(node => pattern.Set(node));
        return pattern;
    }

    /// <summary>Reads an atom and all that hangs on it. The node is attached first, as links pass on where they belong.</summary>
    void ReadNode(Func<ANode, ANode> attach)
    {
        var atom = ReadAtom();
        if (_rest is not ['(', ..])
        {
            attach(atom);
            if (_rest is ['-' or '=', ..]) ReadLink(atom);
            return;
        }

        var branch = attach(new Branch(atom));
        while (_rest is ['(', ..])
        {
            Skip(1);
            ReadLink(branch);
            Skip(1);
        }
    }

    void ReadLink(ANode from)
    {
        var bond = _rest[0] == '=' ? Bond.Double : Bond.Single;
        Skip(1);
        ReadNode(node => from.Link(node, bond));
    }

    Atom ReadAtom()
    {
        int length = _rest is [_, >= 'a' and <= 'z', ..] ? 2 : 1;
        var atom = new Atom(_rest[..length] switch
        {
            "*" => Atom.EType.Any,
            "H" => Atom.EType.Hydrogen,
            "C" => Atom.EType.Carbon,
            "N" => Atom.EType.Nitrogen,
            "O" => Atom.EType.Oxygen,
            "P" => Atom.EType.Phosphorus,
            "S" => Atom.EType.Sulfur,
            "Se" => Atom.EType.Selenium,
            var symbol => throw new FormatException($"Unknown element in a pattern: {symbol}"),
        });
        Skip(length);
        if (_rest is not ['{', ..]) return atom;

        int end = _rest.IndexOf('}');
        atom.AddAttribute(_rest[1..end] is "terminal"
            ? Atom.IsTerminal.Get()
            : Atom.ImplicitOrExplicitHCount.Get(int.Parse(_rest[1..(end - 1)])));
        Skip(end + 1);
        return atom;
    }

    void Skip(int count) => _rest = _rest[count..];
}
