using System.Buffers.Binary;

namespace Ombrix.Maths;

/// <summary>Hashes that are the same on every device. A room's password is compared by one.</summary>
public static class Hashing
{
    // Passwords set by other clients stop matching when this changes.
    private const uint Seed = 0x0B51D9E3;

    public static long FancyCheapHashing(string?[] values) =>
        FancyCheapHashing([.. values.Select(value => value?.GetOmbrixHashCode() ?? -1)]);

    public static long FancyCheapHashing(List<int> values)
    {
        byte[] bytes = new byte[values.Count * sizeof(int)];
        for (int i = 0; i < values.Count; i++) BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(i * sizeof(int)), values[i]);
        return (long)Murmur3(bytes);
    }

    /// <summary>
    /// The first half of the 128-bit MurmurHash3 for 64-bit machines, except that the second half of the state
    /// starts at 0 and not at the seed.
    /// </summary>
    private static ulong Murmur3(ReadOnlySpan<byte> bytes)
    {
        ulong h1 = Seed, h2 = 0, length = (ulong)bytes.Length;
        for (; bytes.Length >= 16; bytes = bytes[16..])
        {
            h1 ^= MixFirst(BinaryPrimitives.ReadUInt64LittleEndian(bytes));
            h1 = (BitOperations.RotateLeft(h1, 27) + h2) * 5 + 0x52dce729;
            h2 ^= MixSecond(BinaryPrimitives.ReadUInt64LittleEndian(bytes[8..]));
            h2 = (BitOperations.RotateLeft(h2, 31) + h1) * 5 + 0x38495ab5;
        }

        Span<byte> tail = stackalloc byte[16];
        tail.Clear();
        bytes.CopyTo(tail);
        h1 ^= MixFirst(BinaryPrimitives.ReadUInt64LittleEndian(tail)) ^ length;
        h2 ^= MixSecond(BinaryPrimitives.ReadUInt64LittleEndian(tail[8..])) ^ length;

        h1 += h2;
        h2 += h1;
        return MixFinal(h1) + MixFinal(h2);
    }

    private static ulong MixFirst(ulong k) => BitOperations.RotateLeft(k * 0x87c37b91114253d5, 31) * 0x4cf5ad432745937f;

    private static ulong MixSecond(ulong k) => BitOperations.RotateLeft(k * 0x4cf5ad432745937f, 33) * 0x87c37b91114253d5;

    private static ulong MixFinal(ulong k)
    {
        k = (k ^ k >> 33) * 0xff51afd7ed558ccd;
        k = (k ^ k >> 33) * 0xc4ceb9fe1a85ec53;
        return k ^ k >> 33;
    }
}
