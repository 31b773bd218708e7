using SkiaSharp;

namespace Scenic;

/// <summary>Textures from and to PNG and JPEG.</summary>
public static class Pictures
{
    /// <summary>Null when the bytes hold no picture.</summary>
    public static Texture2D? Decode(ReadOnlySpan<byte> file, bool mipmaps = false)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null) return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var bitmap = new SKBitmap(info);
        if (codec.GetPixels(info, bitmap.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) return null;
        var texture = new Texture2D(info.Width, info.Height, mipmaps: mipmaps);
        texture.Set<byte>(Flipped(bitmap.GetPixelSpan(), info.RowBytes));
        return texture;
    }

    public static byte[] EncodePng(this Texture2D picture) => Encode(picture, SKEncodedImageFormat.Png, 100);

    /// <summary>Quality from 0 to 100.</summary>
    public static byte[] EncodeJpeg(this Texture2D picture, int quality = 90) => Encode(picture, SKEncodedImageFormat.Jpeg, quality);

    private static byte[] Encode(Texture2D picture, SKEncodedImageFormat format, int quality)
    {
        if (picture.Format != TextureFormat.Rgba8) throw new ArgumentException($"Only pictures of {TextureFormat.Rgba8} become files, not of {picture.Format}.");
        var info = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var bitmap = new SKBitmap(info);
        Flipped(picture.Get<byte>(), info.RowBytes).CopyTo(bitmap.GetPixelSpan());
        using var data = bitmap.Encode(format, quality);
        return data.ToArray();
    }

    // Files begin with the top row, textures with the lowest.
    private static byte[] Flipped(ReadOnlySpan<byte> pixels, int row)
    {
        byte[] flipped = new byte[pixels.Length];
        for (int start = 0; start < pixels.Length; start += row) pixels.Slice(start, row).CopyTo(flipped.AsSpan(pixels.Length - start - row));
        return flipped;
    }
}
