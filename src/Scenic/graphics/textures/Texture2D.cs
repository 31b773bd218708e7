/*
 * Keeps the pixels in an array and sends only changed rows to the GPU. Set writes into the array
 * and widens _changedRows; nothing is uploaded until NameOn in the base class calls Update, which
 * sends that range and clears it. When NameOn has to make the texture on a device first, Create
 * marks all rows as changed.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>A picture in memory, of which the GPU gets a copy when it is drawn. Works in a world without graphics too.</summary>
public sealed class Texture2D(int width, int height, TextureFormat format = TextureFormat.Rgba8, bool mipmaps = false) : Texture(width, height, format)
{
    private readonly byte[] _pixels = new byte[width * height * format.BytesPerPixel()];
    /// <summary>
    /// First is included, End is not, and an End of 0 means that nothing waits to be sent.
    /// </summary>
    private (int First, int End) _changedRows = (0, height);

    /// <summary>All pixels, row by row from below.</summary>
    public ReadOnlySpan<T> Get<T>() where T : unmanaged => MemoryMarshal.Cast<byte, T>(_pixels);

    public void Set<T>(ReadOnlySpan<T> pixels) where T : unmanaged => Set(0, 0, Width, Height, pixels);

    /// <summary>Replaces the pixels of a rectangle, whose lower left corner is x, y.</summary>
    public void Set<T>(int x, int y, int width, int height, ReadOnlySpan<T> pixels) where T : unmanaged
    {
        if (x < 0 || y < 0 || width < 0 || height < 0 || x + width > Width || y + height > Height)
            throw new ArgumentOutOfRangeException(nameof(x), $"{width} × {height} pixels at {x}, {y} don't fit into {this}.");
        var bytes = Bytes(pixels, (long)width * height);
        int size = Format.BytesPerPixel(), row = width * size;
        // In an Rgba8 texture 10 pixels wide, a rectangle at 2, 3 starts at byte (3 * 10 + 2) * 4
        // = 128.
        for (int i = 0; i < height; i++) bytes.Slice(i * row, row).CopyTo(_pixels.AsSpan(((y + i) * Width + x) * size));
        // One range covers all changes: rows 2 to 4 and then 8 to 10 become 2 to 10. An empty
        // range is replaced, since its First of 0 would stretch the result down to row 0.
        _changedRows = _changedRows.End == 0 ? (y, y + height) : (Math.Min(_changedRows.First, y), Math.Max(_changedRows.End, y + height));
    }

    private protected override bool HasMipmaps => mipmaps;

    private protected override uint Create(GL gl)
    {
        uint name = gl.CreateTexture(TextureTarget.Texture2D);
        // One level for each halving down to a single pixel: 256 × 64 gives 8 + 1 = 9.
        int levels = mipmaps ? (int)Math.Log2(Math.Max(Width, Height)) + 1 : 1;
        gl.TextureStorage2D(name, (uint)levels, (SizedInternalFormat)Format.Internal(), (uint)Width, (uint)Height);
        _changedRows = (0, Height);
        return name;
    }

    private protected override void Update(GL gl, uint name)
    {
        var (first, end) = _changedRows;
        if (end == 0) return;
        var (channels, type) = Format.Layout();
        // Whole rows are sent even for a narrow rectangle, so the source is one unbroken stretch
        // of the array.
        gl.TextureSubImage2D<byte>(name, 0, 0, first, (uint)Width, (uint)(end - first), channels, type, _pixels.AsSpan(first * Width * Format.BytesPerPixel()));
        // Comes after the upload, since the smaller levels are computed from level 0.
        if (mipmaps) gl.GenerateTextureMipmap(name);
        _changedRows = default;
    }
}
