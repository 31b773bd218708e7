namespace Ombrix.Molecular.Structure.Extension;

/// <summary>How many of its valences an atom uses in its bonds. An aromatic bond counts one.</summary>
public static class Valence
{
    public static int GetValence(Data.Bond bond)
    {
        switch (bond.kind)
        {
            case Data.Bond.Kind.Unknown or Data.Bond.Kind.CovalentSingle or Data.Bond.Kind.Aromatic: return 1;
            case Data.Bond.Kind.CovalentDouble: return 2;
            case Data.Bond.Kind.CovalentTriple: return 3;
            default:
                Logs.error("Kind not provided with valence");
                return 0;
        }
    }

    public static int ComputeValence(Data.Atom atom)
    {
        int valence = 0;
        foreach (var bond in atom.bonds) valence += GetValence(bond);
        return valence;
    }

    /// <summary>How many more bonds the neutral atom could have; below zero for a charged one, or one with too many.</summary>
    public static int CountFreeValences(Data.Atom atom) => atom.element.valence - ComputeValence(atom);

    public static bool IsSaturated(Data.Atom atom) => CountFreeValences(atom) <= 0;
}
