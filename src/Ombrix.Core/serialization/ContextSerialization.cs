using Ombrix.Core.Buffers;

namespace Ombrix.Serialization.CrossSerializer;

/// <summary>Writes one message. Whoever creates a context closes it.</summary>
public sealed class ContextSerialization(byte[]? versionTable) : MessageContext(versionTable), IContextSerialization, IDisposable
{
    private readonly BufferManager _BufferManager = new();

    public Span<byte> Reserve(int count) => _BufferManager.Reserve(count);

    public void WriteBytes(ReadOnlySpan<byte> value) => _BufferManager.WriteBytes(value);

    /// <summary>All bytes written so far; writing may go on.</summary>
    public byte[] ToArray() => _BufferManager.ToArray();

    /// <summary>The same bytes where they stand, for another context to take over before this one is closed.</summary>
    public List<ArraySegment<byte>> GetList() => _BufferManager.GetList();

    public void Close() => _BufferManager.Close();

    void IDisposable.Dispose() => Close();
}
