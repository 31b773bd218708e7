namespace Scenic;

public sealed partial class World
{
    private readonly List<Camera> _cameras = [];

    /// <summary>The world's drawing; null until it has something to draw on.</summary>
    public Graphics? Graphics { get; private set; }

    /// <summary>The cameras that are switched on, in the order in which they were.</summary>
    public IReadOnlyList<Camera> Cameras => _cameras;

    /// <summary>The first camera that shows the scene on the screen; none when the scene isn't shown.</summary>
    public Camera? MainCamera => _cameras.Find(static camera => camera.Target == null && (camera.CullingMask & ~(1u << Canvas.ScreenLayer)) != 0);

    internal List<Camera> CameraList => _cameras;
    internal List<Light> Lights { get; } = [];
    internal RendererList Renderers { get; } = new();

    /// <summary>Draws on a window or in memory from now on. The surface stays the caller's, who disposes it after the world.</summary>
    public Graphics DrawOn(IDrawSurface surface)
    {
        if (Graphics != null) throw new InvalidOperationException("This world has something to draw on already.");
        Graphics = new Graphics(this, surface);
        return Graphics;
    }

    partial void RenderCameras() => Graphics?.RenderCameras();

    partial void CloseGraphics() => Graphics?.Dispose();
}
