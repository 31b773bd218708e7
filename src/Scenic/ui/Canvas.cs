namespace Scenic;

/// <summary>
/// The root of a screen-space interface. Its rectangle is the whole screen; a unit is a pixel, times <see cref="Scale"/>.
/// Later siblings cover earlier ones, and children their parents.
/// </summary>
[Requires(typeof(RectangleTransform))]
public sealed class Canvas : Component
{
    /// <summary>The layer of everything on the screen.</summary>
    public const int ScreenLayer = 31;

    private const float NearCanvas = 100;

    private readonly List<Element> _elements = [];
    private Camera? _camera;

    private readonly record struct Element(SceneObject Object, IScreenElement Shown, Vector4 Clip, bool IsInteractive);

    /// <summary>Screen pixels to a unit; larger on dense screens.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Canvases with higher numbers lie in front.</summary>
    public int Order { get; set; }

    /// <summary>The screen in the canvas's units.</summary>
    public Vector2 Size => GetComponent<RectangleTransform>()!.Size;

    protected override void OnEnabled()
    {
        World.Screen.Add(this);
        if (_camera.Alive() == null)
        {
            _camera = new SceneObject(World, Object.Name + " camera", Object).AddComponent<Camera>();
            (_camera.IsOrthographic, _camera.Clear, _camera.Near, _camera.Far) = (true, CameraClear.Depth, 0, NearCanvas * 2);
            _camera.CullingMask = 1u << ScreenLayer;
            _camera.Transform.LocalPosition = new(0, 0, -NearCanvas);
        }
        Fit();
    }

    protected override void OnDisabled() => World.Screen.Remove(this);

    protected internal override void OnBeforeRender(Camera camera)
    {
        if (camera == _camera) Arrange();
    }

    /// <summary>From the screen's pixels to the canvas's space in the world.</summary>
    public Vector3 ToWorld(Vector2 pixel) => Transform.Position + new Vector3((pixel / Scale) - Size / 2, 0);

    /// <summary>The nearest object to the viewer that stops the pointer at this pixel.</summary>
    internal SceneObject? Find(Vector2 pixel)
    {
        Arrange();
        var point = ToWorld(pixel);
        for (int i = _elements.Count - 1; i >= 0; i--)
        {
            var element = _elements[i];
            if (!element.IsInteractive || !element.Shown.IsTarget || !IsWithin(element.Clip, point)) continue;
            var local = element.Object.Transform.InversePoint(point);
            if (element.Object.GetComponent<RectangleTransform>()!.Rect.Contains(new(local.X, local.Y))) return element.Object;
        }
        return null;
    }

    private static bool IsWithin(Vector4 clip, Vector3 point) =>
        clip.Z <= clip.X || (point.X >= clip.X && point.Y >= clip.Y && point.X <= clip.Z && point.Y <= clip.W);

    /// <summary>Fits the rectangle to the screen, and tells every element its order, its opacity and where it shows.</summary>
    private void Arrange()
    {
        Fit();
        _elements.Clear();
        Collect(Object, 1, default, true);
    }

    private void Fit()
    {
        var (width, height) = _camera!.Size;
        GetComponent<RectangleTransform>()!.Size = new Vector2(width, height) / Scale;
        _camera.OrthographicSize = height / Scale / 2;
        _camera.Depth = 1000 + Order;
    }

    private void Collect(SceneObject thing, float opacity, Vector4 clip, bool isInteractive)
    {
        if (!thing.IsActive) return;
        thing.Layer = ScreenLayer;
        if (thing.GetComponent<OpacityGroup>() is { Enabled: true } group)
        {
            opacity *= group.Opacity;
            isInteractive &= group.IsInteractive;
        }
        if (thing.GetComponent<Renderer>() is { IsOn: true } renderer)
        {
            renderer.OnlyFor = _camera;
            renderer.SortingOrder = _elements.Count;
            if (renderer is IScreenElement shown)
            {
                shown.Fit(opacity, clip);
                _elements.Add(new Element(thing, shown, clip, isInteractive));
            }
        }
        if (thing.GetComponent<ClipArea>() is { Enabled: true }) clip = Within(clip, thing);
        var children = thing.Children;
        for (int i = 0; i < children.Count; i++) Collect(children[i], opacity, clip, isInteractive);
    }

    private static Vector4 Within(Vector4 clip, SceneObject area)
    {
        var rect = area.GetComponent<RectangleTransform>()!.Rect;
        Vector3 a = area.Transform.Point(new(rect.Min, 0)), b = area.Transform.Point(new(rect.Max, 0));
        Vector4 own = new(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y));
        if (clip.Z <= clip.X) return own;
        own = new(MathF.Max(own.X, clip.X), MathF.Max(own.Y, clip.Y), MathF.Min(own.Z, clip.Z), MathF.Min(own.W, clip.W));
        return own.Z > own.X && own.W > own.Y ? own : new(clip.X, clip.Y, MathF.BitIncrement(clip.X), clip.Y);       // nothing shows
    }
}
