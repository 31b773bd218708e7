namespace Ombrix.Molecular.Volumetric;

/// <summary>A map of values in space, such as an electron density.</summary>
public partial class Volume
{
    public VolumeType Type { get; set; }
}
