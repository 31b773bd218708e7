using System.Buffers.Binary;

namespace Ombrix.Maths;

/// <summary>
/// FastLZ blocks of level 2. An instruction below 32 copies that many bytes plus one from the input. Any other repeats earlier
/// output: three bits of length (7 adds more length bytes), 13 bits of distance (all ones add 16 more).
/// </summary>
internal static class FastLz
{
    private const byte Level2 = 1 << 5;
    private const int MaxLiterals = 32;
    private const int FarDistance = 8191;
    private const int MaxDistance = FarDistance + 65535;
    private const int HashBits = 14;

    public static int MaxCompressedLength(int length) => length + length / MaxLiterals + 1;

    /// <summary>Fills the output, which must hold <see cref="MaxCompressedLength"/>, and returns how much of it is used.</summary>
    public static int Compress(ReadOnlySpan<byte> data, Span<byte> output)
    {
        if (data.IsEmpty) return 0;
        Span<int> lastSeen = new int[1 << HashBits];
        int written = 0, literals = 0;

        // Position 0 is never a match, so that the first instruction copies and has room for the level.
        for (int at = 1; at + 4 <= data.Length;)
        {
            uint next = BinaryPrimitives.ReadUInt32LittleEndian(data[at..]);
            ref int seen = ref lastSeen[(int)(next * 2654435761u >> (32 - HashBits))];
            int distance = at - seen - 1;
            bool matches = distance < MaxDistance && BinaryPrimitives.ReadUInt32LittleEndian(data[seen..]) == next;
            int length = matches ? 4 + data[(at + 4)..].CommonPrefixLength(data[(seen + 4)..]) : 0;
            seen = at;
            if (length < (distance < FarDistance ? 4 : 5))
            {
                at++;
                continue;
            }

            written += WriteLiterals(data[literals..at], output[written..]);
            written += WriteMatch(length, distance, output[written..]);
            literals = at += length;
        }
        written += WriteLiterals(data[literals..], output[written..]);
        output[0] |= Level2;
        return written;
    }

    /// <summary>Whether the block is sound and fills the output exactly.</summary>
    public static bool TryDecompress(ReadOnlySpan<byte> data, Span<byte> output)
    {
        int at = 0, written = 0;
        while (at < data.Length)
        {
            int code = at == 0 ? data[at++] & 31 : data[at++];
            if (code < MaxLiterals)
            {
                if (++code > data.Length - at || code > output.Length - written) return false;
                data.Slice(at, code).CopyTo(output[written..]);
                at += code;
                written += code;
                continue;
            }

            long length = (code >> 5) + 2;
            int distance = (code & 31) << 8;
            for (byte more = (byte)(length == 9 ? 255 : 0); more == 255; length += more)
            {
                if (at == data.Length) return false;
                more = data[at++];
            }
            if (at == data.Length) return false;
            distance += data[at++];
            if (distance == FarDistance)
            {
                if (data.Length - at < 2) return false;
                distance += BinaryPrimitives.ReadUInt16BigEndian(data[at..]);
                at += 2;
            }

            int from = written - distance - 1;
            if (from < 0 || length > output.Length - written) return false;
            // Source and target may overlap: the copy then repeats what it has just written.
            for (int end = written + (int)length; written < end;) output[written++] = output[from++];
        }
        return written == output.Length;
    }

    private static int WriteLiterals(ReadOnlySpan<byte> literals, Span<byte> output)
    {
        int written = 0;
        for (; !literals.IsEmpty; literals = literals[Math.Min(MaxLiterals, literals.Length)..])
        {
            var run = literals[..Math.Min(MaxLiterals, literals.Length)];
            output[written++] = (byte)(run.Length - 1);
            run.CopyTo(output[written..]);
            written += run.Length;
        }
        return written;
    }

    private static int WriteMatch(int length, int distance, Span<byte> output)
    {
        int written = 0, near = Math.Min(distance, FarDistance);
        output[written++] = (byte)(Math.Min(length - 2, 7) << 5 | near >> 8);
        if (length >= 9)
        {
            int more = length - 9;
            for (; more >= 255; more -= 255) output[written++] = 255;
            output[written++] = (byte)more;
        }
        output[written++] = (byte)near;
        if (near == FarDistance)
        {
            BinaryPrimitives.WriteUInt16BigEndian(output[written..], (ushort)(distance - FarDistance));
            written += 2;
        }
        return written;
    }
}
