using System.Buffers;

namespace Ombrix.Serialization.CrossSerializer;

/// <summary>
/// Writes one message into rented chunks that grow with it, so that no byte moves before <see cref="ToArray"/>.
/// Whoever creates a context closes it.
/// </summary>
public sealed class ContextSerialization(byte[]? versionTable) : MessageContext(versionTable), IContextSerialization, IDisposable
{
    private const int SmallestChunk = 4 << 10;
    private const int UsualChunk = 1 << 20;

    private readonly List<ArraySegment<byte>> _full = [];
    private byte[] _chunk = [];
    private int _used;

    public Span<byte> Reserve(int count)
    {
        if (count > _chunk.Length - _used) AddChunk(count);
        var reserved = _chunk.AsSpan(_used, count);
        _used += count;
        return reserved;
    }

    /// <summary>All bytes written so far; writing may go on.</summary>
    public byte[] ToArray()
    {
        var message = new byte[_full.Sum(chunk => chunk.Count) + _used];
        int position = 0;
        foreach (var chunk in _full)
        {
            chunk.CopyTo(message, position);
            position += chunk.Count;
        }
        _chunk.AsSpan(0, _used).CopyTo(message.AsSpan(position));
        return message;
    }

    public void Close()
    {
        foreach (var chunk in _full) ArrayPool<byte>.Shared.Return(chunk.Array!);
        if (_chunk.Length > 0) ArrayPool<byte>.Shared.Return(_chunk);
        _full.Clear();
        _chunk = [];
        _used = 0;
    }

    void IDisposable.Dispose() => Close();

    private void AddChunk(int count)
    {
        int usual = Math.Clamp(_chunk.Length * 2, SmallestChunk, UsualChunk);
        var next = ArrayPool<byte>.Shared.Rent(Math.Max(usual, count));
        if (_chunk.Length > 0) _full.Add(new(_chunk, 0, _used));
        _chunk = next;
        _used = 0;
    }
}
