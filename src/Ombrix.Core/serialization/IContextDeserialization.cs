namespace Ombrix.Serialization.CrossSerializer;

/// <summary>
/// Where type serializers read a message. The forms of numbers, blocks and nested values are in <see cref="WireReading"/>.
/// </summary>
public interface IContextDeserialization
{
    /// <summary>The bytes left unread. No count read from the input can be larger, since nothing takes less than a byte.</summary>
    int Remaining { get; }

    /// <summary>Reads this many bytes and gives them in place; fails, without moving on, when fewer are left.</summary>
    ReadOnlySpan<byte> Take(long count);

    byte VersionOf(TypeSerializerBase serializer);

    object? GetPayload(ESerializationPayload kind);

    void AddPayload(ESerializationPayload kind, object payload);
}
