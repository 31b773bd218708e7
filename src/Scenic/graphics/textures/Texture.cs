using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>How a texture is read between its pixels.</summary>
public enum TextureFilter { Nearest, Linear }

/// <summary>What lies beyond a texture's edge: its border pixels on and on, or the texture again.</summary>
public enum TextureWrap { Clamp, Repeat }

/// <summary>Pixels that shaders read. Their first row is the lowest, as v = 0 is.</summary>
public abstract class Texture : IDisposable
{
    private GpuHandle? _handle;
    private (TextureFilter, TextureWrap)? _sampling;

    protected Texture(int width, int height, TextureFormat format)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(width);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(height);
        (Width, Height, Format) = (width, height, format);
    }

    public string Name { get; set; } = "";
    public int Width { get; }
    public int Height { get; }
    public TextureFormat Format { get; }
    public TextureFilter Filter { get; set; } = TextureFilter.Linear;
    public TextureWrap Wrap { get; set; }
    public bool IsDisposed { get; private set; }

    public virtual void Dispose()
    {
        IsDisposed = true;
        _handle?.Dispose();
        _handle = null;
    }

    public override string ToString() => Name.Length > 0 ? Name : $"{GetType().Name} {Width} × {Height}";

    /// <summary>The texture's name on the device, made or brought up to date when needed.</summary>
    internal uint NameOn(GraphicsDevice device)
    {
        ObjectDisposedException.ThrowIf(IsDisposed, this);
        if (_handle?.Device != device)
        {
            device.Check();
            _handle?.Dispose();
            _handle = new(device, GpuKind.Texture, Create(device.Gl));
            _sampling = null;
        }
        Update(device.Gl, _handle.Name);
        if (_sampling != (Filter, Wrap)) SetSampling(device.Gl, _handle.Name);
        return _handle.Name;
    }

    private protected virtual bool HasMipmaps => false;

    private protected abstract uint Create(GL gl);

    private protected virtual void Update(GL gl, uint name) { }

    /// <summary>The pixels as bytes; throws unless they are whole pixels and exactly as many as expected.</summary>
    private protected ReadOnlySpan<byte> Bytes<T>(ReadOnlySpan<T> pixels, long count) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(pixels);
        long expected = count * Format.BytesPerPixel();
        if (bytes.Length != expected) throw new ArgumentException($"{count} pixels of {Format} take {expected} bytes, not {bytes.Length}.");
        return bytes;
    }

    private void SetSampling(GL gl, uint name)
    {
        _sampling = (Filter, Wrap);
        bool linear = Filter == TextureFilter.Linear;
        var smaller = (linear, HasMipmaps) switch
        {
            (true, true) => TextureMinFilter.LinearMipmapLinear,
            (true, false) => TextureMinFilter.Linear,
            (false, true) => TextureMinFilter.NearestMipmapNearest,
            _ => TextureMinFilter.Nearest,
        };
        int wrap = (int)(Wrap == TextureWrap.Repeat ? GLEnum.Repeat : GLEnum.ClampToEdge);
        gl.TextureParameter(name, TextureParameterName.TextureMinFilter, (int)smaller);
        gl.TextureParameter(name, TextureParameterName.TextureMagFilter, (int)(linear ? TextureMagFilter.Linear : TextureMagFilter.Nearest));
        gl.TextureParameter(name, TextureParameterName.TextureWrapS, wrap);
        gl.TextureParameter(name, TextureParameterName.TextureWrapT, wrap);
        gl.TextureParameter(name, TextureParameterName.TextureWrapR, wrap);
    }
}
