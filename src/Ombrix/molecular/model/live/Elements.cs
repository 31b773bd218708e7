// The display modes that structures carry before they are live.
namespace Ombrix.Molecular.Structure.Live;

public abstract partial class Base
{
    /// <summary>Whether the user has selected at least one atom of the element. Any thread may ask.</summary>
    public abstract bool GetSelectedAsync();
}

public partial class Complex
{
    public enum EPlaymode { Backward, Pause, Forward }
}

public partial class Molecule;

public abstract partial class Chain : Base;

public partial class Residue
{
    public enum RenderMode { SecondaryStructure, AdaptiveTube, Coil }
}

public partial class Atom
{
    public enum RenderMode { BallStick, Stick, Wire, VanDerWaals, Point, BFactor, Adaptive }
}

public partial class Bond;

public partial class Interaction;
