using Scenic;

namespace Ombrix.Molecular.Structure.Data.Meta;

/// <summary>How a residue's ribbon and label look. A colour without alpha leaves the choice to the colour scheme.</summary>
public sealed class Residue
{
    public int idx = -1;
    public bool modified;
    public bool labeled;
    public string labelContent = "";
    public bool ribboned = true;
    public float ribbonSize = 1;
    public Live.Residue.RenderMode ribbonMode;
    public Color32 ribbonColor;
    public Live.Residue? live;

    public void Copy(Residue meta)
    {
        modified = meta.modified;
        (labeled, labelContent) = (meta.labeled, meta.labelContent);
        (ribboned, ribbonSize, ribbonMode, ribbonColor) = (meta.ribboned, meta.ribbonSize, meta.ribbonMode, meta.ribbonColor);
        live = meta.live;
    }
}
