namespace Ombrix.Molecular.Interactive.Renderer;

/// <summary>Shows a volumetric map.</summary>
public partial class VolumeViewer
{
    /// <summary>How a map is displayed.</summary>
    public partial class Properties;
}
