using System.Runtime.InteropServices;

namespace Ombrix.Core;

/// <summary>
/// The stored form of density maps. First comes the high byte of every float, then float by float the others, low ones first.
/// Like bytes stand together and compress well. The lowest bytes can be left out: two of them leave 7 bits of mantissa.
/// </summary>
public static class FloatExtension
{
    public static byte[] EncodeTransposition(this float[] data, int discard)
    {
        CheckDiscard(discard);
        ReadOnlySpan<byte> bytes = MemoryMarshal.AsBytes(data.AsSpan());
        byte[] transposed = new byte[(4 - discard) * data.Length];
        int at = data.Length;
        for (int i = 0; i < data.Length; i++)
        {
            transposed[i] = bytes[4 * i + 3];
            for (int b = discard; b < 3; b++) transposed[at++] = bytes[4 * i + b];
        }
        return transposed;
    }

    /// <summary>Fills the array. Bytes that were left out keep what the array held.</summary>
    public static void DecodeTransposition(this float[] data, byte[] transposed, int discard)
    {
        CheckDiscard(discard);
        if (transposed.Length != (4 - discard) * data.Length) throw new ArgumentException("Shuffled data has incorrect length");
        Span<byte> bytes = MemoryMarshal.AsBytes(data.AsSpan());
        int at = data.Length;
        for (int i = 0; i < data.Length; i++)
        {
            bytes[4 * i + 3] = transposed[i];
            for (int b = discard; b < 3; b++) bytes[4 * i + b] = transposed[at++];
        }
    }

    private static void CheckDiscard(int discard)
    {
        if (discard is < 0 or > 2) throw new ArgumentException($"Cannot discard {discard} bytes");
    }
}
