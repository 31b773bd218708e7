using Scenic;

namespace Ombrix.Molecular.Structure.Data.Meta;

/// <summary>How an atom looks. A colour without alpha leaves the choice to the colour scheme.</summary>
public sealed class Atom
{
    public bool selected, highlighted, torsionHighlighted;
    public bool labeled;
    public string labelContent = "";

    public bool atomed = true;
    public Live.Atom.RenderMode atomMode;
    public Color32 atomColor;
    public float atomScale = 0.5f;

    public bool surfaced;
    public Color32 surfaceColor;
    public float surfaceTransparency = 0.25f;

    /// <summary>Whether atoms of each kind are shown: hydrogens, waters, solvents, hetero atoms and their surfaces.</summary>
    public bool hydrogened = true, watered = true, solvented, hetatomed = true, hetsurfaced;

    public Live.Atom? live;

    public void Copy(Atom meta)
    {
        (selected, highlighted, torsionHighlighted) = (meta.selected, meta.highlighted, meta.torsionHighlighted);
        (labeled, labelContent) = (meta.labeled, meta.labelContent);
        (atomed, atomMode, atomColor, atomScale) = (meta.atomed, meta.atomMode, meta.atomColor, meta.atomScale);
        (surfaced, surfaceColor, surfaceTransparency) = (meta.surfaced, meta.surfaceColor, meta.surfaceTransparency);
        (hydrogened, watered, solvented) = (meta.hydrogened, meta.watered, meta.solvented);
        (hetatomed, hetsurfaced) = (meta.hetatomed, meta.hetsurfaced);
        live = meta.live;
    }
}
