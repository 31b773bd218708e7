using Ombrix.Serialization.CrossSerializer.TypeSerializers;

namespace Ombrix.Serialization.CrossSerializer;

/// <summary>
/// Turns messages into bytes and back. A message is a hash (uint32) that names its kind, then a value as the serializer
/// registered for that kind writes it. Once its kinds are registered, any thread may use it.
/// </summary>
public partial class Serializer
{
    private readonly Dictionary<uint, TypeSerializerBase> _Serializers = [];
    private readonly DictionarySerializer<string, byte> _registry =
        new(TypeSerializerBase.Create<StringSerializer>(), TypeSerializerBase.Create<ByteSerializer>());

    /// <summary>Registers a kind of message. Of two kinds with one hash, the first stays.</summary>
    public void AddSerializer(uint hash, TypeSerializerBase serializer)
    {
        if (!_Serializers.TryAdd(hash, serializer))
            Logs.errorOnChannel("Serialization", "Trying to add serializer but hash conflicts. Serializer:", serializer.GetType().FullName);
    }

    /// <summary>Reads a message's hash and gives the serializer of its value.</summary>
    public TypeSerializerBase GetSerializer(ContextDeserialization context)
    {
        uint hash = context.ReadUnsignedInt();
        return _Serializers.TryGetValue(hash, out var serializer)
            ? serializer
            : throw new ArgumentException($"Received an unknown command type: {hash}");
    }

    /// <summary>Writes a message behind what the context already holds and gives all of it; null for an unregistered kind.</summary>
    public byte[]? Serialize<T>(uint hash, T value, ContextSerialization context)
    {
        if (!_Serializers.TryGetValue(hash, out var serializer))
        {
            Logs.errorOnChannel("Serialization", $"Trying to serialize an unregistered message type: {hash}");
            return null;
        }
        context.WriteUnsignedInt(hash);
        context.WriteObjectUsingSerializer(serializer, value);
        return context.ToArray();
    }

    /// <summary>For peers of the same build: every value at the version this build writes.</summary>
    public byte[]? SerializeCurrentVersion<T>(uint hash, T value)
    {
        using var context = new ContextSerialization(s_CurrentVersionTable);
        return Serialize(hash, value, context);
    }

    public T? DeserializeCurrentVersion<T>(byte[] data) => ReadMessage<T>(new ContextDeserialization(data, s_CurrentVersionTable));

    /// <summary>For files: the message with this build's version registry in front, so that later builds know how to read it.</summary>
    public byte[]? SerializeWithVersionTable<T>(uint hash, T value)
    {
        var versions = GetVersionTable(); // a registration meanwhile must not part the registry from the versions written
        using var context = new ContextSerialization(GetBestVersionTable(versions));
        context.WriteUsingSerializer(_registry, versions);
        return Serialize(hash, value, context);
    }

    public T? DeserializeWithEmbeddedVersionTable<T>(byte[] data)
    {
        var context = new ContextDeserialization(data, null);
        context.SetVersionTable(GetBestVersionTable(context.ReadUsingSerializer(_registry)));
        return ReadMessage<T>(context);
    }

    private T? ReadMessage<T>(ContextDeserialization context) => (T?)context.ReadObjectUsingSerializer(GetSerializer(context));
}
