namespace Ombrix.Molecular.Structure.Data.Meta;

/// <summary>How a complex stands in the workspace, plays its frames and shows its surface.</summary>
public sealed class Complex
{
    /// <summary>Set for a trajectory, whose atoms come from another file, until the loader has joined the two.</summary>
    public bool needsTopology;
    /// <summary>Set for a topology, whose coordinates come from another file, until the loader has joined the two.</summary>
    public bool needsCoords;

    public int idx = -1;
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;
    public bool selected, highlighted, boxed, locked, computing;
    public bool visible = true;
    public string boxText = "";

    public bool looping = true, boomerang = true;
    public int currentFrame;
    public float frameSpeed = 5;
    public Live.Complex.EPlaymode playMode = Live.Complex.EPlaymode.Pause;

    public bool surfaceDirty, surfaceEsp;
    public float surfaceRefreshRate = -1;
    public int surfaceEspId = -1;
    public Vector3 mapMoverPosition;

    public Live.Complex? live;

    /// <summary>Takes over everything but the other's place in a list and its surface refresh.</summary>
    public void Copy(Complex meta)
    {
        (needsTopology, needsCoords) = (meta.needsTopology, meta.needsCoords);
        (position, rotation) = (meta.position, meta.rotation);
        (selected, highlighted, boxed, locked) = (meta.selected, meta.highlighted, meta.boxed, meta.locked);
        (computing, visible, boxText) = (meta.computing, meta.visible, meta.boxText);
        (looping, boomerang) = (meta.looping, meta.boomerang);
        (currentFrame, frameSpeed, playMode) = (meta.currentFrame, meta.frameSpeed, meta.playMode);
        (surfaceEsp, surfaceEspId) = (meta.surfaceEsp, meta.surfaceEspId);
        mapMoverPosition = meta.mapMoverPosition;
        live = meta.live;
    }
}
