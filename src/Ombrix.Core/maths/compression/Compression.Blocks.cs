using System.Buffers;
using System.Buffers.Binary;
using System.IO.Compression;
using K4os.Compression.LZ4;

namespace Ombrix.Maths;

/// <summary>Blocks packed in one go, with the length of what they hold behind them: four bytes, the lowest first.</summary>
public static partial class Compression
{
    private const int FooterSize = 4;
    private const int BrotliQuality = 9;
    private const int BrotliWindow = 19;

    private delegate int Packer(ReadOnlySpan<byte> data, Span<byte> output);

    public static byte[]? CompressBrotli(byte[] data)
    {
        byte[]? result = Pack(data, BrotliEncoder.GetMaxCompressedLength(data.Length), static (data, output) =>
            BrotliEncoder.TryCompress(data, output, out int length, BrotliQuality, BrotliWindow) ? length : -1);
        if (result == null) Logs.error("Brotli compression failed", null, "for", data.Length, data);
        return result;
    }

    public static byte[]? DecompressBrotli(byte[] compressed, int limit = DefaultLimit)
    {
        byte[] output = AllocateByFooter(compressed, limit);
        if (BrotliDecoder.TryDecompress(compressed.AsSpan(..^FooterSize), output, out int length) && length == output.Length) return output;
        Logs.error("Brotli decompression failed", null, "for", compressed.Length, compressed);
        return null;
    }

    public static byte[]? CompressFastLz(byte[] data) => Pack(data, FastLz.MaxCompressedLength(data.Length), FastLz.Compress);

    public static byte[]? DecompressFastLz(byte[] data, int limit = DefaultLimit)
    {
        byte[] output = AllocateByFooter(data, limit);
        return FastLz.TryDecompress(data.AsSpan(..^FooterSize), output) ? output : null;
    }

    public static byte[]? CompressLz4(byte[] data) =>
        Pack(data, LZ4Codec.MaximumOutputSize(data.Length), static (data, output) => LZ4Codec.Encode(data, output, LZ4Level.L00_FAST));

    public static byte[]? DecompressLz4(byte[] data, int limit = DefaultLimit)
    {
        byte[] output = AllocateByFooter(data, limit);
        return LZ4Codec.Decode(data.AsSpan(..^FooterSize), output) == output.Length ? output : null;
    }

    // The packer returns how much it wrote, or less than nothing when it failed.
    private static byte[]? Pack(byte[] data, int room, Packer packer)
    {
        byte[] output = ArrayPool<byte>.Shared.Rent(room);
        try
        {
            int length = packer(data, output);
            if (length < 0) return null;
            byte[] result = new byte[length + FooterSize];
            output.AsSpan(0, length).CopyTo(result);
            BinaryPrimitives.WriteInt32LittleEndian(result.AsSpan(length), data.Length);
            return result;
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(output);
        }
    }

    private static byte[] AllocateByFooter(byte[] data, int limit)
    {
        if (data.Length < FooterSize) throw new IO.InvalidDataException($"Compressed data of {data.Length} bytes is too short to tell its length.");
        return Allocate(BinaryPrimitives.ReadInt32LittleEndian(data.AsSpan(^FooterSize..)), limit);
    }
}
