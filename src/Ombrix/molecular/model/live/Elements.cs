// The display modes that structures carry before they are live.
namespace Ombrix.Molecular.Structure.Live;

public partial class Complex
{
    public enum EPlaymode { Backward, Pause, Forward }
}

public partial class Molecule;

public partial class Chain;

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
