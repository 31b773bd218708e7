namespace Ombrix.Serialization.CrossSerializer;

/// <summary>
/// Where type serializers write a message. The forms of numbers, blocks and nested values are in <see cref="WireWriting"/>.
/// </summary>
public interface IContextSerialization
{
    /// <summary>Extends the message by this many bytes, which the caller fills before it writes anything else.</summary>
    Span<byte> Reserve(int count);

    /// <summary>The bytes alone; the reader must know their count.</summary>
    void WriteBytes(ReadOnlySpan<byte> value);

    byte VersionOf(TypeSerializerBase serializer);

    /// <summary>For a serializer that writes a part of its output through a context of its own.</summary>
    byte[]? GetSerializationVersionTable();

    object? GetPayload(ESerializationPayload kind);
}
