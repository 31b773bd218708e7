using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>
/// An OpenGL context and the thread that may use it: the only place that knows which state the context is in.
/// </summary>
internal sealed unsafe class GraphicsDevice : IDisposable
{
    [ThreadStatic]
    private static GraphicsDevice? t_used;                      // whose context the thread's OpenGL calls go to

    private readonly int _thread = Environment.CurrentManagedThreadId;
    private readonly IDrawSurface _surface;
    private readonly DebugProc _debugOutput;                    // held, since the driver keeps calling it
    private readonly Action<EngineMessage> _report;
    private readonly ConcurrentQueue<(GpuKind Kind, uint Name)> _forgotten = new();
    private readonly Dictionary<Shader, GpuProgram?> _programs = [];
    private readonly Dictionary<ShaderKernel, GpuProgram> _kernels = [];
    private readonly uint[] _textures = new uint[16];

    private uint _program, _vertexArray;
    private RenderState? _state;
    private bool _mirrored;

    /// <summary>What this frame has cost so far.</summary>
    public GraphicsStatistics Cost;

    public GraphicsDevice(IDrawSurface surface, Action<EngineMessage> report)
    {
        _surface = surface;
        _report = report;
        Check();
        Gl = GL.GetApi(surface.FindFunction);
        _debugOutput = OnDebugOutput;
        Gl.Enable(EnableCap.DebugOutput);
        Gl.Enable(EnableCap.DebugOutputSynchronous);
        Gl.DebugMessageCallback(_debugOutput, null);

        // Depth runs from 0 at the near plane to 1 at the far one, as System.Numerics makes its projections.
        Gl.ClipControl(ClipControlOrigin.LowerLeft, ClipControlDepth.ZeroToOne);
        Gl.Enable(EnableCap.DepthTest);
        Gl.Enable(EnableCap.StencilTest);
        Gl.Enable(EnableCap.ProgramPointSize);
        Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        Gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        Gl.VertexAttrib4(MeshBuffers.ColorSlot, 1, 1, 1, 1);      // meshes without colours are white
        MostSamples = Gl.GetInteger((GetPName)GLEnum.MaxSamples);
        EmptyVertexArray = Gl.CreateVertexArray();
        White = new Texture2D(1, 1);
        White.Set<Color32>([Color.White]);
    }

    /// <summary>The device of the world that the running code belongs to.</summary>
    public static GraphicsDevice? Current => World.Current?.Graphics?.Device;

    public GL Gl { get; }
    public int MostSamples { get; }

    /// <summary>For draws without a mesh.</summary>
    public uint EmptyVertexArray { get; }

    /// <summary>What a shader sees where no texture is set.</summary>
    public Texture2D White { get; }

    /// <summary>What a shader sees where no buffer is set. Kernels name the buffers of all others in their file, so that is no error.</summary>
    public StructuredBuffer Nothing { get; } = new(4, 4);

    public bool IsDisposed { get; private set; }

    /// <summary>The current device, for things that can't do without one.</summary>
    public static GraphicsDevice Need(string what)
    {
        var device = Current ?? throw new InvalidOperationException($"{what} needs a world with graphics.");
        device.Check();
        return device;
    }

    /// <summary>Directs the thread's OpenGL calls here. Throws on other threads than the one that made the device.</summary>
    public void Check()
    {
        if (t_used == this) return;
        if (Environment.CurrentManagedThreadId != _thread)
            throw new InvalidOperationException("Drawing and what lives on the GPU belong to the main thread.");
        _surface.MakeCurrent();
        t_used = this;
    }

    public void Free(GpuKind kind, uint name)
    {
        if (IsDisposed) return;
        if (t_used == this) Delete(kind, name);
        else FreeLater(kind, name);
    }

    /// <summary>For finalisers, which run on a thread of their own.</summary>
    public void FreeLater(GpuKind kind, uint name) => _forgotten.Enqueue((kind, name));

    public void FreeForgotten()
    {
        while (_forgotten.TryDequeue(out var item)) Delete(item.Kind, item.Name);
    }

    /// <summary>The shader's program; null when it doesn't compile, which is reported once.</summary>
    public GpuProgram? ProgramOf(Shader shader)
    {
        if (_programs.TryGetValue(shader, out var program)) return program;
        try
        {
            program = GpuProgram.Link(this, shader.Name, shader.FileOf,
                (ShaderType.VertexShader, shader.SourceOf("VERTEX")), (ShaderType.FragmentShader, shader.SourceOf("FRAGMENT")));
        }
        catch (ShaderException exception)
        {
            _report(new(MessageKind.Error, exception.Message, exception));
        }
        return _programs[shader] = program;
    }

    public GpuProgram ProgramOf(Shader shader, ShaderKernel kernel)
    {
        if (!_kernels.TryGetValue(kernel, out var program))
            _kernels[kernel] = program = GpuProgram.Link(this, $"{shader}, kernel {kernel.Name}", shader.FileOf, (ShaderType.ComputeShader, shader.SourceOf(kernel)));
        return program;
    }

    public void Use(GpuProgram program)
    {
        if (_program == program.Name) return;
        _program = program.Name;
        Gl.UseProgram(_program);
    }

    public void BindVertexArray(uint name)
    {
        if (_vertexArray == name) return;
        _vertexArray = name;
        Gl.BindVertexArray(name);
    }

    public void BindTexture(int unit, uint name)
    {
        if (_textures[unit] == name) return;
        _textures[unit] = name;
        Gl.BindTextureUnit((uint)unit, name);
    }

    /// <summary>Sets how the next draws meet what is there already. Mirrored objects show their triangles the other way round.</summary>
    public void Apply(in RenderState state, bool mirrored)
    {
        if (_mirrored != mirrored || _state == null)
        {
            _mirrored = mirrored;
            Gl.FrontFace(mirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        }
        if (_state == state) return;
        state.Apply(Gl, _state);
        _state = state;
    }

    /// <summary>Clears and blits obey the masks of the last draw; this opens them.</summary>
    public void OpenMasks() => Apply(RenderState.Default, _mirrored);

    public void Dispose()
    {
        if (IsDisposed) return;
        Check();
        White.Dispose();
        Nothing.Dispose();
        foreach (var program in _programs.Values) program?.Dispose();
        foreach (var program in _kernels.Values) program.Dispose();
        FreeForgotten();
        IsDisposed = true;
        t_used = null;
        Gl.Dispose();
    }

    private void Delete(GpuKind kind, uint name)
    {
        switch (kind)
        {
            case GpuKind.Buffer: Gl.DeleteBuffer(name); break;
            case GpuKind.Framebuffer: Gl.DeleteFramebuffer(name); break;
            case GpuKind.Renderbuffer: Gl.DeleteRenderbuffer(name); break;
            case GpuKind.Program:
                Gl.DeleteProgram(name);
                if (_program == name) _program = 0;
                break;
            case GpuKind.VertexArray:
                Gl.DeleteVertexArray(name);
                if (_vertexArray == name) _vertexArray = 0;
                break;
            case GpuKind.Texture:
                Gl.DeleteTexture(name);
                for (int unit = 0; unit < _textures.Length; unit++)
                    if (_textures[unit] == name) _textures[unit] = 0;
                break;
        }
    }

    private void OnDebugOutput(GLEnum source, GLEnum type, int id, GLEnum severity, int length, nint message, nint data)
    {
        if (type is not (GLEnum.DebugTypeError or GLEnum.DebugTypeUndefinedBehavior) || source == GLEnum.DebugSourceShaderCompiler) return;
        _report(new(MessageKind.Error, $"OpenGL: {Marshal.PtrToStringUTF8(message, length)}"));
    }
}
