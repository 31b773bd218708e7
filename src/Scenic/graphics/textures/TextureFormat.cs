using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>What a pixel holds. Colours are stored as the screen shows them.</summary>
public enum TextureFormat
{
    /// <summary>Red, green, blue and alpha, a byte each, as in <see cref="Color32"/>.</summary>
    Rgba8,

    /// <summary>One byte, read as red.</summary>
    R8,

    /// <summary>One float.</summary>
    R32Float,

    /// <summary>Two floats.</summary>
    Rg32Float,

    /// <summary>Four floats.</summary>
    Rgba32Float,
}

internal static class TextureFormats
{
    public static int BytesPerPixel(this TextureFormat format) => format switch
    {
        TextureFormat.R8 => 1,
        TextureFormat.Rgba8 or TextureFormat.R32Float => 4,
        TextureFormat.Rg32Float => 8,
        _ => 16,
    };

    public static InternalFormat Internal(this TextureFormat format) => format switch
    {
        TextureFormat.R8 => InternalFormat.R8,
        TextureFormat.Rgba8 => InternalFormat.Rgba8,
        TextureFormat.R32Float => InternalFormat.R32f,
        TextureFormat.Rg32Float => InternalFormat.RG32f,
        _ => InternalFormat.Rgba32f,
    };

    public static (PixelFormat Channels, PixelType Type) Layout(this TextureFormat format) => format switch
    {
        TextureFormat.R8 => (PixelFormat.Red, PixelType.UnsignedByte),
        TextureFormat.Rgba8 => (PixelFormat.Rgba, PixelType.UnsignedByte),
        TextureFormat.R32Float => (PixelFormat.Red, PixelType.Float),
        TextureFormat.Rg32Float => (PixelFormat.RG, PixelType.Float),
        _ => (PixelFormat.Rgba, PixelType.Float),
    };
}
