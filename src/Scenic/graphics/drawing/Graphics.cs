using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>The drawing of one world, on a window or in memory.</summary>
public sealed unsafe class Graphics : IDisposable
{
    private readonly World _world;
    private readonly IDrawSurface _surface;
    private readonly Stack<CameraPass> _idlePasses = new();
    private readonly List<Camera> _cameras = [];
    private readonly PropertySet _blitSource = new();
    private readonly Material _copy = new("Blit");
    private readonly GpuHandle _cameraBlock;
    private RenderTexture? _screen;

    internal Graphics(World world, IDrawSurface surface)
    {
        _world = world;
        _surface = surface;
        Device = new GraphicsDevice(surface, world.Report);
        _cameraBlock = new(Device, GpuKind.Buffer, Device.Gl.CreateBuffer());
        Device.Gl.NamedBufferData(_cameraBlock.Name, (nuint)sizeof(CameraBlock), null, GLEnum.DynamicDraw);
        Device.Gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, _cameraBlock.Name);
    }

    /// <summary>The screen in pixels.</summary>
    public (int Width, int Height) Size => _surface.Size;

    /// <summary>Samples to a pixel of the screen: 1 has jagged edges, 4 and more have smooth ones.</summary>
    public int Samples { get; set; } = 4;

    /// <summary>What cameras without a texture of their own draw to.</summary>
    public RenderTexture Screen
    {
        get
        {
            var (width, height) = (Math.Max(Size.Width, 1), Math.Max(Size.Height, 1));
            if (_screen != null && (_screen.Width, _screen.Height, _screen.Samples) == (width, height, Samples)) return _screen;
            _screen?.Dispose();
            return _screen = new RenderTexture(width, height, samples: Samples) { Name = "Screen" };
        }
    }

    /// <summary>What stands behind everything, for cameras that clear to the sky.</summary>
    public Material Sky { get; set; } = new("Sky");

    /// <summary>The light from all around, as it falls on what faces up.</summary>
    public Color AmbientAbove { get; set; } = new(0.6f, 0.63f, 0.67f);

    /// <summary>The same for what faces down.</summary>
    public Color AmbientBelow { get; set; } = new(0.5f, 0.48f, 0.47f);

    /// <summary>Values that all shaders see, unless a material has its own.</summary>
    public PropertySet Globals { get; } = new();

    /// <summary>What every camera draws in this frame besides the renderers. Components add to it in their frame hooks; it is empty again in the next frame.</summary>
    public DrawList Frame { get; } = new();

    /// <summary>Lines and boxes to look at while developing.</summary>
    public DebugShapes Debug { get; } = new();

    /// <summary>What the last frame cost.</summary>
    public GraphicsStatistics Statistics { get; private set; }

    internal GraphicsDevice Device { get; }
    internal IDrawSurface Surface => _surface;

    /// <summary>Draws one picture over the whole of another, through a material that reads it as "_BaseMap".</summary>
    public void Blit(Texture source, RenderTexture target, Material? material = null)
    {
        if (source == target) throw new ArgumentException($"{source} can't be drawn onto itself.");
        Device.Check();
        material ??= _copy;
        if (Device.ProgramOf(material.Shader) is not { } program) return;
        _blitSource.Set("_BaseMap", source);
        BeginDrawing(target);
        Device.Use(program);
        Device.Apply(material.State, mirrored: false);
        Device.BindVertexArray(Device.EmptyVertexArray);
        program.Apply(_blitSource, material, Globals);
        Device.Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        target.EndDrawing();
        Device.Cost.DrawCalls++;
        _blitSource.Clear();
    }

    public void Dispose()
    {
        Device.Check();
        foreach (var pass in _idlePasses) pass.Dispose();
        Debug.Dispose();
        _cameraBlock.Dispose();
        _screen?.Dispose();
        Device.Dispose();
    }

    internal void RenderCameras()
    {
        Device.Check();
        Device.FreeForgotten();
        _world.Renderers.Sweep();

        foreach (var camera in _world.CameraList)
        {
            int place = _cameras.Count;
            while (place > 0 && _cameras[place - 1].Depth > camera.Depth) place--;
            _cameras.Insert(place, camera);
        }
        foreach (var camera in _cameras)
        {
            try
            {
                if (camera.IsOn) Render(camera);
            }
            catch (Exception exception)
            {
                _world.Report(exception, camera);
            }
        }
        _cameras.Clear();

        Frame.Clear();
        Statistics = Device.Cost;
        Device.Cost = default;
        Present();
    }

    internal void Render(Camera camera)
    {
        using var _ = _world.Enter();
        Device.Check();
        var pass = _idlePasses.TryPop(out var idle) ? idle : new CameraPass(_world, this);
        try
        {
            pass.Render(camera);
        }
        finally
        {
            _idlePasses.Push(pass);
        }
    }

    internal uint BeginDrawing(RenderTexture target)
    {
        uint framebuffer = target.FramebufferOn(Device);
        Device.Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, framebuffer);
        Device.Gl.Viewport(0, 0, (uint)target.Width, (uint)target.Height);
        return framebuffer;
    }

    internal void Upload(in CameraBlock block)
    {
        fixed (CameraBlock* start = &block) Device.Gl.NamedBufferSubData(_cameraBlock.Name, 0, (nuint)sizeof(CameraBlock), start);
    }

    private void Present()
    {
        if (_surface is not Window window) return;
        Device.OpenMasks();
        Screen.CopyTo(Device, framebuffer: 0);
        window.Present();
    }
}
