namespace Scenic;

/// <summary>What a camera starts from.</summary>
public enum CameraClear
{
    /// <summary>The sky of the world's graphics.</summary>
    Sky,

    /// <summary>The camera's own background colour.</summary>
    Color,

    /// <summary>What earlier cameras drew, in front of which everything of this one appears.</summary>
    Depth,

    /// <summary>What earlier cameras drew, among which its own things stand.</summary>
    Nothing,
}

/// <summary>
/// An eye in the scene, looking along its object's forward axis. A camera whose component is switched off renders when <see cref="Render"/> is called.
/// Screen points are pixels from the lower left corner, with the distance in front of the camera as z.
/// </summary>
public sealed class Camera : Component
{
    private static readonly (int Width, int Height) s_sizeWithoutScreen = (1280, 720);

    /// <summary>Cameras with lower numbers render first.</summary>
    public float Depth { get; set; }

    /// <summary>A bit for each layer that it sees. Only canvases look at the screen's own layer, unless it is asked for.</summary>
    public uint CullingMask { get; set; } = ~(1u << Canvas.ScreenLayer);

    public CameraClear Clear { get; set; }
    public Color Background { get; set; } = new(0.19f, 0.3f, 0.47f);

    /// <summary>Where the picture goes; none is the screen.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>From the lower to the upper edge, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>Sees everything in its size, however far.</summary>
    public bool IsOrthographic { get; set; }

    /// <summary>From the middle to the upper edge, in metres, when orthographic.</summary>
    public float OrthographicSize { get; set; } = 5;

    public float Near { get; set; } = 0.05f;
    public float Far { get; set; } = 1000;

    /// <summary>
    /// The solid things stand in the camera's picture, the see-through ones don't yet. What wants to show the things behind it changed,
    /// as frosted glass does, copies the picture now.
    /// </summary>
    public event Action<RenderTexture>? SolidsDrawn;

    /// <summary>The size of its picture in pixels.</summary>
    public (int Width, int Height) Size => Target != null ? (Target.Width, Target.Height) : World.Graphics?.Size ?? s_sizeWithoutScreen;

    public float Aspect => (float)Math.Max(Size.Width, 1) / Math.Max(Size.Height, 1);

    /// <summary>From the world's space to the camera's: x right, y up, z forward.</summary>
    public Matrix4x4 View => Matrix4x4.CreateTranslation(-Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation));

    /// <summary>From the camera's space to the picture's: after dividing by w, x and y run from -1 to 1 and z from 0 at the near plane to 1 at the far one.</summary>
    public Matrix4x4 Projection => IsOrthographic
        ? Matrix4x4.CreateOrthographicLeftHanded(2 * OrthographicSize * Aspect, 2 * OrthographicSize, Near, Far)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(Math.Clamp(FieldOfView, 0.1f, 179) * MathF.PI / 180, Aspect, Near, Far);

    /// <summary>Renders now, also when the component is switched off.</summary>
    public void Render() => (World.Graphics ?? throw new InvalidOperationException("A camera needs a world with graphics.")).Render(this);

    public Vector3 WorldToScreen(Vector3 point)
    {
        var inView = Vector3.Transform(point, View);
        var projected = Vector4.Transform(inView, Projection);
        var (width, height) = Size;
        return new((projected.X / projected.W + 1) / 2 * width, (projected.Y / projected.W + 1) / 2 * height, inView.Z);
    }

    public Vector3 ScreenToWorld(Vector3 point)
    {
        var (width, height) = Size;
        float x = point.X / width * 2 - 1, y = point.Y / height * 2 - 1;
        var projection = Projection;
        float reach = IsOrthographic ? 1 : point.Z;
        return Transform.Position + Vector3.Transform(new Vector3(x * reach / projection.M11, y * reach / projection.M22, point.Z), Transform.Rotation);
    }

    /// <summary>From the near plane into the scene, through a pixel such as the mouse's.</summary>
    public Ray ScreenRay(Vector2 point)
    {
        Vector3 near = ScreenToWorld(new(point, Near)), beyond = ScreenToWorld(new(point, Near + 1));
        return new(near, beyond - near);
    }

    /// <summary>About how many pixels high and wide a thing shows.</summary>
    internal float PixelsOf(in PlacedBox box)
    {
        float radius = MathF.Max(box.X.Length(), MathF.Max(box.Y.Length(), box.Z.Length()));
        if (IsOrthographic) return radius / OrthographicSize * Size.Height;
        float distance = MathF.Max(Vector3.Distance(box.Center, Transform.Position) - radius, Near);
        return radius / (distance * MathF.Tan(FieldOfView * MathF.PI / 360)) * Size.Height;
    }

    internal bool Sees(int layer) => (CullingMask & 1u << layer) != 0;

    internal bool Sees(Renderer renderer) => Sees(renderer.Object.Layer) && (renderer.OnlyFor ?? this) == this;

    internal bool HasSolidsDrawnListeners => SolidsDrawn != null;

    internal void RaiseSolidsDrawn(RenderTexture picture) => World.Raise(SolidsDrawn, listener => listener(picture), $"what {this} shows behind see-through things");

    internal CameraView GetView() => new(View, Projection, Transform.Position);

    protected override void OnEnabled() => World.CameraList.Add(this);

    protected override void OnDisabled() => World.CameraList.Remove(this);
}
