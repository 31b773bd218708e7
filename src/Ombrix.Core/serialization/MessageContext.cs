namespace Ombrix.Serialization.CrossSerializer;

/// <summary>What the serializers nested in one message share, in writing and in reading: the agreed versions and side objects.</summary>
public abstract class MessageContext(byte[]? versionTable)
{
    private object?[]? _payloads;

    /// <summary>One version for each 16-bit ID hash. Contexts on several threads share it.</summary>
    private protected byte[]? VersionTable { get; set; } = versionTable;

    /// <summary>
    /// The version at which a serializer's values stand in this message. Tables also come from peers; what one of them leaves out is at 0.
    /// </summary>
    public virtual byte VersionOf(TypeSerializerBase serializer)
    {
        int id = serializer.GetID().GetHash16();
        return VersionTable is { } versions && id < versions.Length ? versions[id] : (byte)0;
    }

    public byte[]? GetSerializationVersionTable() => VersionTable;

    public object? GetPayload(ESerializationPayload kind) => _payloads?[(int)kind];

    public void AddPayload(ESerializationPayload kind, object payload) =>
        (_payloads ??= new object?[(int)ESerializationPayload.COUNT])[(int)kind] = payload;
}
