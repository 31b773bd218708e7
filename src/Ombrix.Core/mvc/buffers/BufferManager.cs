namespace Ombrix.Core.Buffers;

/// <summary>
/// Bytes written one after another into pooled chunks, which grow with what is written. No byte moves, and nothing is allocated,
/// until all is taken with <see cref="ToArray"/>. Whoever makes one closes it. It belongs to one thread at a time.
/// </summary>
public sealed class BufferManager
{
    private const int SmallestChunk = 4 << 10;
    private const int LargestChunk = 1 << 20;

    private readonly List<ArraySegment<byte>> _FullBuffers = [];
    private byte[] _CurrBuffer = [];
    private int _BytesUsed;

    public BufferManager() => AddBuffer(0);

    /// <summary>The next bytes, in one piece, for the caller to fill.</summary>
    public Span<byte> Reserve(int count)
    {
        if (count > _CurrBuffer.Length - _BytesUsed) AddBuffer(count);
        var reserved = _CurrBuffer.AsSpan(_BytesUsed, count);
        _BytesUsed += count;
        return reserved;
    }

    public void WriteByte(byte value) => Reserve(1)[0] = value;

    public void WriteBytes(ReadOnlySpan<byte> bytes)
    {
        while (!bytes.IsEmpty)
        {
            if (_BytesUsed == _CurrBuffer.Length) AddBuffer(Math.Min(bytes.Length, LargestChunk));
            int count = Math.Min(bytes.Length, _CurrBuffer.Length - _BytesUsed);
            bytes[..count].CopyTo(Reserve(count));
            bytes = bytes[count..];
        }
    }

    /// <summary>Writes at most <paramref name="count"/> bytes from the offset on; fewer when the array ends first.</summary>
    public void WriteBytes(byte[] bytes, int srcOffset = 0, int count = int.MaxValue)
    {
        var rest = bytes.AsSpan(srcOffset);
        WriteBytes(rest[..Math.Min(count, rest.Length)]);
    }

    public byte[] ToArray()
    {
        if (_CurrBuffer.Length == 0) throw new InvalidOperationException("The buffer is closed: nothing was written since.");
        var buffers = GetList();
        byte[] all = new byte[buffers.Sum(buffer => buffer.Count)];
        var rest = all.AsSpan();
        foreach (var buffer in buffers)
        {
            buffer.AsSpan().CopyTo(rest);
            rest = rest[buffer.Count..];
        }
        return all;
    }

    /// <summary>All that was written, in the chunks where it stands. They are gone after the next write or <see cref="Close"/>.</summary>
    public List<ArraySegment<byte>> GetList() => [.. _FullBuffers, new(_CurrBuffer, 0, _BytesUsed)];

    /// <summary>Gives all memory back. Writing again starts anew.</summary>
    public void Close()
    {
        foreach (var buffer in _FullBuffers) ArrayPool<byte>.Shared.Return(buffer.Array!);
        if (_CurrBuffer.Length > 0) ArrayPool<byte>.Shared.Return(_CurrBuffer);
        _FullBuffers.Clear();
        _CurrBuffer = [];
        _BytesUsed = 0;
    }

    private void AddBuffer(int atLeast)
    {
        int usual = Math.Clamp(_CurrBuffer.Length * 2, SmallestChunk, LargestChunk);
        byte[] next = ArrayPool<byte>.Shared.Rent(Math.Max(usual, atLeast));
        if (_CurrBuffer.Length > 0) _FullBuffers.Add(new(_CurrBuffer, 0, _BytesUsed));
        _CurrBuffer = next;
        _BytesUsed = 0;
    }
}
