namespace Ombrix.Serialization.CrossSerializer;

/// <summary>
/// Where type serializers read a message. The forms of numbers, blocks and nested values are in <see cref="WireReading"/>.
/// </summary>
public interface IContextDeserialization
{
    /// <summary>The bytes left unread.</summary>
    int Remaining { get; }

    /// <summary>
    /// Fails when the input can't hold this many elements more. Each has at least a byte of its own, however deep they nest,
    /// so all elements of a message together are never more than its bytes. Asked before memory is taken for them.
    /// </summary>
    void ExpectElements(int count);

    /// <summary>Reads this many bytes and gives them in place; fails, without moving on, when fewer are left.</summary>
    ReadOnlySpan<byte> Take(long count);

    byte VersionOf(TypeSerializerBase serializer);

    object? GetPayload(ESerializationPayload kind);

    void AddPayload(ESerializationPayload kind, object payload);
}
