/*
 * Checks that BufferManager returns written bytes in order, can be used again after closing, and
 * rejects ranges outside the source array.
 */
using Ombrix.Core.Buffers;

namespace Ombrix.Core.Tests;

public class BufferManagerTests
{
    [Fact]
    public void Bytes_come_out_as_they_went_in_across_chunks()
    {
        byte[] written = new byte[3_000_000];
        new System.Random(1).NextBytes(written);
        var buffer = new BufferManager();
        // Three writes cover the array without a gap: 1,048,576 bytes, one byte, then the
        // remaining 1,951,423.
        buffer.WriteBytes(written, count: 1 << 20);
        buffer.WriteByte(written[1 << 20]);
        buffer.WriteBytes(written, (1 << 20) + 1);
        Assert.Equal(written, buffer.ToArray());

        buffer.Close();
        buffer.Close();
        Assert.Throws<InvalidOperationException>(buffer.ToArray);
        // Writing after Close starts an empty buffer, so only the 7 comes out.
        buffer.WriteByte(7);
        Assert.Equal([7], buffer.ToArray());
        buffer.Close();
    }

    [Fact]
    public void A_range_outside_the_array_writes_nothing()
    {
        var buffer = new BufferManager();
        byte[] four = new byte[4];
        Assert.Throws<ArgumentOutOfRangeException>(() => buffer.WriteBytes(four, 10));
        Assert.Throws<ArgumentOutOfRangeException>(() => buffer.WriteBytes(four, 0, -1));
        // An offset equal to the length is a valid, empty range.
        buffer.WriteBytes(four, 4);
        Assert.Empty(buffer.ToArray());
    }
}
