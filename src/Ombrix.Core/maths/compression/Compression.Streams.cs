using System.Buffers.Binary;
using System.IO.Compression;

namespace Ombrix.Maths;

public static partial class Compression
{
    // Deflate never packs better than this.
    private const long MostPerByte = 1032;

    public static byte[] CompressGZip(byte[] data)
    {
        using var output = new IO.MemoryStream();
        using (var packing = new GZipStream(output, CompressionLevel.Optimal)) packing.Write(data);
        return output.ToArray();
    }

    public static byte[] CompressDeflate(byte[] data)
    {
        using var output = new IO.MemoryStream();
        using (var packing = new DeflateStream(output, CompressionLevel.Optimal)) packing.Write(data);
        return output.ToArray();
    }

    public static byte[] DecompressGZip(byte[] compressed, int limit = DefaultLimit)
    {
        // The file ends with its length, though only the last one does where several are joined.
        uint length = compressed.Length < 4 ? 0 : BinaryPrimitives.ReadUInt32LittleEndian(compressed.AsSpan(^4..));
        using var stream = new GZipStream(new IO.MemoryStream(compressed), CompressionMode.Decompress);
        return ReadToEnd(stream, Math.Min(length, compressed.Length * MostPerByte), limit);
    }

    public static byte[] DecompressDeflate(byte[] compressed, int limit = DefaultLimit)
    {
        using var stream = new DeflateStream(new IO.MemoryStream(compressed), CompressionMode.Decompress);
        return ReadToEnd(stream, compressed.Length * 4L, limit);
    }

    private static byte[] ReadToEnd(IO.Stream stream, long expected, int limit)
    {
        limit = Math.Min(limit, Array.MaxLength);
        byte[] result = new byte[Math.Min(expected, limit)];
        int length = 0;
        while (true)
        {
            if (length == result.Length)
            {
                int next = stream.ReadByte();
                if (next < 0) return result;
                if (length == limit) throw new IO.InvalidDataException($"Compressed data holds more than the {limit} bytes that are accepted.");
                Array.Resize(ref result, (int)Math.Min(limit, Math.Max(4096, 2L * length)));
                result[length++] = (byte)next;
            }
            else
            {
                int read = stream.Read(result, length, result.Length - length);
                if (read == 0) break;
                length += read;
            }
        }
        Array.Resize(ref result, length);
        return result;
    }
}
