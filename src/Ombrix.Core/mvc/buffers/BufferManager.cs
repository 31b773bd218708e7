namespace Ombrix.Core.Buffers;

/// <summary>
/// Bytes written one after another into pooled chunks, so that a message allocates nothing until it is taken with <see cref="ToArray"/>.
/// Whoever makes one closes it. It belongs to one thread at a time.
/// </summary>
public sealed class BufferManager
{
    private const int ChunkSize = 1 << 20;

    private readonly List<byte[]> _Buffers = [];
    private byte[] _CurrBuffer = [];
    private int _BytesUsed;

    public BufferManager() => AddBuffer();

    public void WriteByte(byte value)
    {
        if (_BytesUsed >= _CurrBuffer.Length) AddBuffer();
        _CurrBuffer[_BytesUsed++] = value;
    }

    public void WriteBytes(ReadOnlySpan<byte> bytes)
    {
        while (!bytes.IsEmpty)
        {
            if (_BytesUsed == _CurrBuffer.Length) AddBuffer();
            int count = Math.Min(bytes.Length, _CurrBuffer.Length - _BytesUsed);
            bytes[..count].CopyTo(_CurrBuffer.AsSpan(_BytesUsed));
            bytes = bytes[count..];
            _BytesUsed += count;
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
        if (_Buffers.Count == 0) throw new InvalidOperationException("The buffer is closed: nothing was written since.");
        int full = _Buffers.Count - 1;
        byte[] all = new byte[checked(full * ChunkSize + _BytesUsed)];
        for (int i = 0; i < full; i++) _Buffers[i].CopyTo(all, i * ChunkSize);
        _CurrBuffer.AsSpan(0, _BytesUsed).CopyTo(all.AsSpan(full * ChunkSize));
        return all;
    }

    /// <summary>Gives all memory back. Writing again starts anew.</summary>
    public void Close()
    {
        foreach (byte[] chunk in _Buffers) ArrayPool<byte>.Shared.Return(chunk);
        _Buffers.Clear();
        _CurrBuffer = [];
        _BytesUsed = 0;
    }

    private void AddBuffer()
    {
        _CurrBuffer = ArrayPool<byte>.Shared.Rent(ChunkSize);
        _Buffers.Add(_CurrBuffer);
        _BytesUsed = 0;
    }
}
