/*
 * Runs the compression methods through round trips, files packed elsewhere, size limits and
 * damaged input. The loops take their methods from the enum, so a newly added one is tested
 * without further changes. Brotli, FastLz and Lz4 blocks end in a four-byte length, and several
 * tests cut or replace that footer. Refusal means either null or InvalidDataException; another
 * exception fails the test.
 */
using Ombrix.Maths;
using static Ombrix.Maths.Compression;

namespace Ombrix.Core.Tests;

public class CompressionTests
{
    private static readonly Compression.Type[] Methods = [.. Enum.GetValues<Compression.Type>().Where(m => m != Compression.Type.None)];

    /// <summary>
    /// Makes test data with the given number of distinct byte values. The length is also the seed,
    /// so a sample is the same on each run and a failure can be repeated.
    /// </summary>
    private static byte[] Sample(int length, int kinds)
    {
        var random = new System.Random(length);
        byte[] data = new byte[length];
        for (int i = 0; i < length; i++)
        {
            // Now and then repeat a stretch from nearby or far away, so that every kind of match occurs.
            int from = random.Next(i + 1), run = random.Next(8) == 0 ? Math.Min(length - i, random.Next(600)) : 0;
            // About one position in eight starts a copy of up to 599 bytes. Source and target
            // advance together, so a source close behind reads bytes just written and yields a
            // repeating pattern. This loop moves i itself, which is why the end must be checked
            // again before the single byte is written.
            for (; run > 0 && from < i; run--) data[i++] = data[from++];
            if (i < length) data[i] = (byte)random.Next(kinds);
        }
        return data;
    }

    [Fact]
    public void Every_method_gives_back_what_it_took()
    {
        // Besides random data these cover no bytes at all, inputs too short for a match, and one
        // long run of zeros.
        byte[][] samples = [[], [7], [1, 2, 3, 4, 5], new byte[100_000], Sample(33, 256), Sample(3000, 4), Sample(300_000, 256), Sample(300_000, 3)];
        foreach (var method in Methods)
            foreach (byte[] sample in samples)
                Assert.Equal(sample, Decompress(Compress(sample, method)!, method));
    }

    // 300 bytes, "ATOM  " over and over, packed by the usual command-line programs.
    [Theory]
    [InlineData(Compression.Type.Brotli, "FSsBAAQmcqSRNm+Xx2xxAPsF", "LAEAAA==")]
    [InlineData(Compression.Type.GZip, "H4sIAAAAAAAAA3MM8fdVUHAcJYkgAV91JYYsAQAA", "")]
    public void Other_programs_files_are_read(Compression.Type method, string packed, string footer)
    {
        // The Brotli row needs the length footer that this library expects after the stream; the
        // GZip row goes without.
        byte[] data = [.. Convert.FromBase64String(packed), .. Convert.FromBase64String(footer)];
        Assert.Equal(string.Concat(Enumerable.Repeat("ATOM  ", 50)), System.Text.Encoding.ASCII.GetString(Decompress(data, method)!));
    }

    [Fact]
    public void Without_a_method_the_array_itself_comes_back()
    {
        byte[] data = [1];
        Assert.Same(data, Compress(data, Compression.Type.None));
        // A number outside the enum is treated like None: the same array comes back, not a copy,
        // so changing the result changes the input.
        Assert.Same(data, Decompress(data, (Compression.Type)7));
    }

    [Fact]
    public void The_length_stands_behind_a_block()
    {
        // 300 is 0x012C, stored with the lowest byte first.
        foreach (var method in new[] { Compression.Type.Brotli, Compression.Type.FastLz, Compression.Type.Lz4 })
            Assert.Equal([0x2C, 1, 0, 0], Compress(new byte[300], method)![^4..]);
    }

    [Fact]
    public void No_more_is_unpacked_than_the_caller_allows()
    {
        foreach (var method in Methods)
        {
            byte[] packed = Compress(new byte[100_000], method)!;
            // The limit is inclusive: exactly 100,000 bytes pass, while a limit one lower throws.
            Assert.Equal(100_000, Decompress(packed, method, 100_000)!.Length);
            Assert.Throws<IO.InvalidDataException>(() => Decompress(packed, method, 99_999));
        }
        // Three bytes can't even hold the footer. In the next case the footer is all ones, which
        // is -1 as a signed length.
        Assert.Throws<IO.InvalidDataException>(() => DecompressBrotli([1, 2, 3]));
        Assert.Throws<IO.InvalidDataException>(() => DecompressBrotli([6, 0xFF, 0xFF, 0xFF, 0xFF]));
    }

    [Fact]
    public void Damaged_data_is_refused_and_never_returned_in_part()
    {
        byte[] sample = Sample(3000, 20);
        foreach (var method in Methods)
        {
            byte[] packed = Compress(sample, method)!;
            int footer = method is Compression.Type.Brotli or Compression.Type.FastLz or Compression.Type.Lz4 ? 4 : 0;
            // The body is cut in half but the true length is put back, so the loss has to be
            // noticed while unpacking. With a footer of 0 the range ^0.. is empty and nothing is
            // added.
            Assert.True(Refuses([.. packed[..(packed.Length / 2)], .. packed[^footer..]]), $"half of {method}");
            // 0x0BB9 is 3001, one more than the 3000 bytes that the intact body yields.
            if (footer > 0) Assert.True(Refuses([.. packed[..^4], 0xB9, 0x0B, 0, 0]), $"{method} that is a byte shorter than it says");

            bool Refuses(byte[] data)
            {
                try { return Decompress(data, method) == null; }
                catch (IO.InvalidDataException) { return true; }
            }
        }
    }
}
