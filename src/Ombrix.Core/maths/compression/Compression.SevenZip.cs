using System.Buffers.Binary;
using SharpCompress.Compressors.LZMA;

namespace Ombrix.Maths;

/// <summary>The .lzma layout: five bytes of settings, eight of length, the stream.</summary>
public static partial class Compression
{
    private const int LzmaSettings = 5;
    private const int LzmaHeader = LzmaSettings + sizeof(long);
    private const int LzmaDictionary = 1 << 24;
    private const int LzmaFastBytes = 32;

    public static byte[]? CompressSevenZip(byte[] data)
    {
        using var output = new IO.MemoryStream();
        output.Position = LzmaHeader;
        byte[] settings;
        using (var packing = LzmaStream.Create(new LzmaEncoderProperties(eos: false, LzmaDictionary, LzmaFastBytes), isLzma2: false, output))
        {
            settings = packing.Properties;
            packing.Write(data, 0, data.Length);
        }
        byte[] result = output.ToArray();
        settings.CopyTo(result, 0);
        BinaryPrimitives.WriteInt64LittleEndian(result.AsSpan(LzmaSettings), data.Length);
        return result;
    }

    public static byte[]? DecompressSevenZip(byte[] data, int limit = DefaultLimit)
    {
        if (data.Length < LzmaHeader) throw new IO.InvalidDataException($"An lzma file of {data.Length} bytes has no whole header.");
        byte[] output = Allocate(BinaryPrimitives.ReadInt64LittleEndian(data.AsSpan(LzmaSettings)), limit);
        try
        {
            using var input = new IO.MemoryStream(data, LzmaHeader, data.Length - LzmaHeader);
            using var stream = LzmaStream.Create(data[..LzmaSettings], input, input.Length, output.Length, leaveOpen: false);
            stream.ReadExactly(output);
            return output;
        }
        catch (Exception error)
        {
            Logs.error("7Zip decompression failed", error, output, "for", data.Length, data);
            return null;
        }
    }
}
