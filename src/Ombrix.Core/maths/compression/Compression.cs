namespace Ombrix.Maths;

/// <summary>
/// One front for all compression: bytes and a method in, bytes out. Null says that a codec failed, which is then logged,
/// except for FastLz and Lz4. Damaged gzip and deflate streams, and lengths that cannot be right, are exceptions.
/// </summary>
public static partial class Compression
{
    public enum Type
    {
        None = 0,
        /// <summary>One gzip file.</summary>
        GZip = 1,
        /// <summary>A deflate stream without any wrapper.</summary>
        Deflate = 2,
        /// <summary>A Brotli stream with its length behind it. Peers and saved workspaces rely on it.</summary>
        Brotli = 3,
        /// <summary>An .lzma file.</summary>
        SevenZip = 4,
        /// <summary>A FastLZ block with its length behind it.</summary>
        FastLz = 5,
        /// <summary>An LZ4 block with its length behind it.</summary>
        Lz4 = 6,
    }

    /// <summary>
    /// The most bytes that are unpacked unless the caller sets another limit. A small input can claim, and even hold, gigabytes:
    /// who takes bytes from others should allow no more than they may need.
    /// </summary>
    public const int DefaultLimit = 1 << 30;

    /// <summary>Without a method the very same array comes back.</summary>
    public static byte[]? Compress(byte[] data, Type compression) => compression switch
    {
        Type.GZip => CompressGZip(data),
        Type.Deflate => CompressDeflate(data),
        Type.Brotli => CompressBrotli(data),
        Type.SevenZip => CompressSevenZip(data),
        Type.FastLz => CompressFastLz(data),
        Type.Lz4 => CompressLz4(data),
        _ => data,
    };

    /// <exception cref="IO.InvalidDataException">The data is damaged, or holds more than the limit.</exception>
    public static byte[]? Decompress(byte[] data, Type compression, int limit = DefaultLimit) => compression switch
    {
        Type.GZip => DecompressGZip(data, limit),
        Type.Deflate => DecompressDeflate(data, limit),
        Type.Brotli => DecompressBrotli(data, limit),
        Type.SevenZip => DecompressSevenZip(data, limit),
        Type.FastLz => DecompressFastLz(data, limit),
        Type.Lz4 => DecompressLz4(data, limit),
        _ => data,
    };

    // The length is what the data says of itself, so it is checked before anything is allocated.
    private static byte[] Allocate(long length, int limit)
    {
        if (length < 0 || length > limit) throw new IO.InvalidDataException($"Compressed data claims to hold {length} bytes; 0 to {limit} are accepted.");
        return GC.AllocateUninitializedArray<byte>((int)length);
    }
}
