/*
 * Converts between encoded pictures and Rgba8 textures through Skia bitmaps. Decode and DrawSvg
 * fill a bitmap and copy it into a new Texture2D, while both encoders go the other way through
 * Encode. All of them pass their pixels through Flipped, because the row orders differ. Only
 * DrawSvg also needs Plain, as it draws with premultiplied alpha.
 */
using System.Runtime.InteropServices;
using SkiaSharp;
using Svg.Skia;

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
        // Whatever the file's own format, the codec is asked for four bytes per pixel with plain
        // alpha, which is how an Rgba8 texture stores them.
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var bitmap = new SKBitmap(info);
        // A file that breaks off early still gives a texture; any other failure gives null.
        if (codec.GetPixels(info, bitmap.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) return null;
        var texture = new Texture2D(info.Width, info.Height, mipmaps: mipmaps);
        texture.Set<byte>(Flipped(bitmap.GetPixelSpan(), info.RowBytes));
        return texture;
    }

    /// <summary>Draws an SVG text into a square, as large as fits, with white as its <c>currentColor</c>. Null when it isn't one.</summary>
    public static Texture2D? DrawSvg(string svg, int size)
    {
        using var drawing = new SKSvg();
        // The colour is replaced in the text before parsing. An empty area is turned down here
        // because the scale below divides by its longer side.
        if (drawing.FromSvg(svg.Replace("currentColor", "#fff")) is not { } picture || picture.CullRect is not { Width: > 0, Height: > 0 } area) return null;
        var info = new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        using (var canvas = new SKCanvas(bitmap))
        {
            // The longer side fills the square: an area of 32 × 16 at size 64 gets scale 2 and is
            // drawn 64 × 32, moved down by 16 to the middle.
            float scale = size / MathF.Max(area.Width, area.Height);
            canvas.Clear();
            // Points go through these calls in reverse: the area's corner moves to 0, 0, then it
            // is scaled, then centred.
            canvas.Translate((size - area.Width * scale) / 2, (size - area.Height * scale) / 2);
            canvas.Scale(scale);
            canvas.Translate(-area.Left, -area.Top);
            canvas.DrawPicture(picture);
        }
        var texture = new Texture2D(size, size, mipmaps: true);
        texture.Set<Color32>(Plain(MemoryMarshal.Cast<byte, Color32>(Flipped(bitmap.GetPixelSpan(), info.RowBytes))));
        return texture;
    }

    public static byte[] EncodePng(this Texture2D picture) => Encode(picture, SKEncodedImageFormat.Png, 100);

    /// <summary>Quality from 0 to 100.</summary>
    public static byte[] EncodeJpeg(this Texture2D picture, int quality = 90) => Encode(picture, SKEncodedImageFormat.Jpeg, quality);

    private static byte[] Encode(Texture2D picture, SKEncodedImageFormat format, int quality)
    {
        // The bitmap below has four bytes of colour per pixel, so the bytes of another format
        // would be misread or not fit.
        if (picture.Format != TextureFormat.Rgba8) throw new ArgumentException($"Only pictures of {TextureFormat.Rgba8} become files, not of {picture.Format}.");
        var info = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var bitmap = new SKBitmap(info);
        Flipped(picture.Get<byte>(), info.RowBytes).CopyTo(bitmap.GetPixelSpan());
        using var data = bitmap.Encode(format, quality);
        return data.ToArray();
    }

    // Takes the alpha out of the colours again. Where nothing was drawn white stays, so that no dark seam shows around icons.
    private static Color32[] Plain(ReadOnlySpan<Color32> premultiplied)
    {
        var plain = new Color32[premultiplied.Length];
        for (int i = 0; i < plain.Length; i++)
        {
            var (r, g, b, a) = premultiplied[i];
            plain[i] = a == 0 ? new(255, 255, 255, 0) : new(Part(r, a), Part(g, a), Part(b, a), a);
        }
        return plain;

        // Divides by alpha with rounding: channel 64 at alpha 128 gives (16320 + 64) / 128 = 128.
        // Alpha must not be 0, which the caller handles apart.
        static byte Part(byte channel, byte alpha) => (byte)Math.Min((channel * 255 + alpha / 2) / alpha, 255);
    }

    // Files begin with the top row, textures with the lowest.
    private static byte[] Flipped(ReadOnlySpan<byte> pixels, int row)
    {
        byte[] flipped = new byte[pixels.Length];
        // The length must be a multiple of row. With three rows of 8 bytes, the one at 0 goes to
        // 16, the one at 8 stays and the one at 16 goes to 0.
        for (int start = 0; start < pixels.Length; start += row) pixels.Slice(start, row).CopyTo(flipped.AsSpan(pixels.Length - start - row));
        return flipped;
    }
}
