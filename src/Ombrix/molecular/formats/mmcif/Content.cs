namespace Ombrix.Molecular.Formats.MMCIF;

/// <summary>What one data block of a CIF file says. The structure is made from it later.</summary>
public sealed class Content : IFileContent
{
    /// <summary>The block's name.</summary>
    public string complex = "";
    public readonly List<Atom> atoms = [];
    /// <summary>The unit cell that fractional coordinates refer to.</summary>
    public UnitCell? cell;
    /// <summary>The small categories of the block, each with its rows: values by item name, in the file's order.</summary>
    public readonly Dictionary<string, List<Dictionary<string, string>>> remarks = [];
    internal readonly SecondaryStructures secondaryStructures = new();

    public int AtomCount => atoms.Count;
    public string? FirstSkipped { get; internal set; }

    public struct Atom
    {
        public string symbol, atomName, atomAlt, residueName, chain;
        public int atomSerial, residueSerial, formalCharge, model;
        public float x, y, z;
        /// <summary>Whether the coordinates are fractions of the unit cell's edges, not ångström.</summary>
        public bool fract;
        public bool isHet;
        public float occupancy, bfactor;
    }

    /// <summary>Edges in ångström, angles in degrees.</summary>
    public sealed class UnitCell
    {
        public float length_a = 1, length_b = 1, length_c = 1;
        public float angle_alpha = 90, angle_beta = 90, angle_gamma = 90;
    }
}
