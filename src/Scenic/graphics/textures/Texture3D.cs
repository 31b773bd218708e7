using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>A block of pixels on the GPU, layer upon layer, for kernels to fill and shaders to sample.</summary>
public sealed unsafe class Texture3D : Texture
{
    public Texture3D(int width, int height, int depth, TextureFormat format) : base(width, height, format)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(depth);
        Depth = depth;
    }

    public int Depth { get; }

    private long Count => (long)Width * Height * Depth;

    /// <summary>Replaces all pixels: x runs fastest, then y, then z.</summary>
    public void Set<T>(ReadOnlySpan<T> pixels) where T : unmanaged
    {
        var device = GraphicsDevice.Need("A 3D texture");
        var (channels, type) = Format.Layout();
        fixed (byte* first = Bytes(pixels, Count))
            device.Gl.TextureSubImage3D(NameOn(device), 0, 0, 0, 0, (uint)Width, (uint)Height, (uint)Depth, channels, type, first);
    }

    /// <summary>Reads all pixels back, and waits for the GPU to have finished them.</summary>
    public void Get<T>(Span<T> pixels) where T : unmanaged
    {
        var device = GraphicsDevice.Need("A 3D texture");
        var (channels, type) = Format.Layout();
        var bytes = Bytes<T>(pixels, Count);
        fixed (byte* first = bytes) device.Gl.GetTextureImage(NameOn(device), 0, channels, type, (uint)bytes.Length, first);
    }

    private protected override uint Create(GL gl)
    {
        uint name = gl.CreateTexture(TextureTarget.Texture3D);
        gl.TextureStorage3D(name, 1, (SizedInternalFormat)Format.Internal(), (uint)Width, (uint)Height, (uint)Depth);
        return name;
    }
}
