namespace Ombrix.Molecular.Database;

/// <summary>What an IDATM atom type such as "Npl" says about an atom's surroundings.</summary>
public sealed record IDATMData
{
    /// <summary>How bonds and lone pairs stand around the atom. The value is their number.</summary>
    public enum EGeometry { Unknown, Single, Linear, Planar, Tetrahedral }

    public static readonly IDATMData Unknown = new();

    public string? Type { get; init; }
    public EGeometry Geometry { get; init; }
    /// <summary>The number of atoms that an atom of this type is bonded to, hydrogens included.</summary>
    public int BondCount { get; init; }
    public string? Description { get; init; }
}
