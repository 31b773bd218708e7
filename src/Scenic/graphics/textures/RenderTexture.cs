using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>A picture on the GPU that cameras and blits draw into. With samples it has smooth edges.</summary>
public sealed unsafe class RenderTexture : Texture
{
    private readonly bool _hasDepth;
    private GpuHandle? _framebuffer, _depth, _sampled, _sampledColor;
    private bool _isDrawn;

    public RenderTexture(int width, int height, TextureFormat format = TextureFormat.Rgba8, int samples = 1, bool depth = true) : base(width, height, format)
    {
        Samples = samples;
        _hasDepth = depth;
    }

    /// <summary>Samples to a pixel, 1 for none; a GPU that has fewer takes what it has.</summary>
    public int Samples { get; }

    /// <summary>Copies the picture into memory, and waits for the GPU to have finished it.</summary>
    public Texture2D Read()
    {
        var device = GraphicsDevice.Need("Reading a picture back");
        var (channels, type) = Format.Layout();
        byte[] pixels = new byte[Width * Height * Format.BytesPerPixel()];
        fixed (byte* first = pixels) device.Gl.GetTextureImage(NameOn(device), 0, channels, type, (uint)pixels.Length, first);
        var picture = new Texture2D(Width, Height, Format);
        picture.Set<byte>(pixels);
        return picture;
    }

    public override void Dispose()
    {
        _framebuffer?.Dispose();
        _depth?.Dispose();
        _sampled?.Dispose();
        _sampledColor?.Dispose();
        _framebuffer = _depth = _sampled = _sampledColor = null;
        base.Dispose();
    }

    /// <summary>The frame buffer to draw into. Call <see cref="EndDrawing"/> afterwards.</summary>
    internal uint FramebufferOn(GraphicsDevice device)
    {
        if (_framebuffer?.Device != device) CreateFramebuffers(device, NameOn(device));
        return (_sampled ?? _framebuffer!).Name;
    }

    /// <summary>The samples drawn become pixels when someone next reads the picture. Until then, also while it is drawn, readers see the last one.</summary>
    internal void EndDrawing() => _isDrawn = true;

    /// <summary>Copies the picture to another frame buffer of the same size.</summary>
    internal void CopyTo(GraphicsDevice device, uint framebuffer)
    {
        NameOn(device);
        if (_framebuffer != null) Copy(device.Gl, _framebuffer.Name, framebuffer);
    }

    private protected override void Update(GL gl, uint name)
    {
        if (!_isDrawn) return;
        _isDrawn = false;
        if (_sampled != null) Copy(gl, _sampled.Name, _framebuffer!.Name);
    }

    private void Copy(GL gl, uint from, uint to) =>
        gl.BlitNamedFramebuffer(from, to, 0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);

    private protected override uint Create(GL gl)
    {
        uint name = gl.CreateTexture(TextureTarget.Texture2D);
        gl.TextureStorage2D(name, 1, (SizedInternalFormat)Format.Internal(), (uint)Width, (uint)Height);
        return name;
    }

    private void CreateFramebuffers(GraphicsDevice device, uint color)
    {
        var gl = device.Gl;
        uint samples = (uint)Math.Min(Samples, device.MostSamples);
        _framebuffer = new(device, GpuKind.Framebuffer, gl.CreateFramebuffer());
        gl.NamedFramebufferTexture(_framebuffer.Name, FramebufferAttachment.ColorAttachment0, color, 0);
        var drawn = _framebuffer;
        if (samples > 1)
        {
            drawn = _sampled = new(device, GpuKind.Framebuffer, gl.CreateFramebuffer());
            _sampledColor = Attach(device, drawn, FramebufferAttachment.ColorAttachment0, Format.Internal(), samples);
        }
        if (_hasDepth) _depth = Attach(device, drawn, FramebufferAttachment.DepthStencilAttachment, InternalFormat.Depth24Stencil8, samples > 1 ? samples : 0);
    }

    private GpuHandle Attach(GraphicsDevice device, GpuHandle framebuffer, FramebufferAttachment place, InternalFormat format, uint samples)
    {
        uint name = device.Gl.CreateRenderbuffer();
        device.Gl.NamedRenderbufferStorageMultisample(name, samples, format, (uint)Width, (uint)Height);
        device.Gl.NamedFramebufferRenderbuffer(framebuffer.Name, place, RenderbufferTarget.Renderbuffer, name);
        return new(device, GpuKind.Renderbuffer, name);
    }
}
