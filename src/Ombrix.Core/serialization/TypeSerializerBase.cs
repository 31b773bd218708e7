namespace Ombrix.Serialization.CrossSerializer;

/// <summary>What the contexts and the version registry know of every type serializer.</summary>
public abstract class TypeSerializerBase
{
    private readonly CachedString _ID;
    private readonly CachedString _FullID;
    private readonly byte _version;

    private protected TypeSerializerBase(string id, byte version, bool registerVersion, ReadOnlySpan<TypeSerializerBase> parts)
    {
        _ID = _FullID = new CachedString(id);
        foreach (var part in parts) _FullID = new CachedString(_FullID.GetName() + part.GetFullID().GetName());
        _version = version;
        if (registerVersion) Serializer.RegisterSerializationVersion(this);
    }

    /// <summary>
    /// The one shared instance of a serializer class. Of two that nest each other's values, one asks for the other at each use
    /// and not when it is made.
    /// </summary>
    public static T Create<T>() where T : TypeSerializerBase, new() => Shared<T>.Instance
        ?? throw new InvalidOperationException($"{typeof(T)} is needed to make itself: what it nests must ask for it at each use.");

    /// <summary>The name of the wire form, under which versions are agreed on. All instantiations of a generic serializer share it.</summary>
    public CachedString GetID() => _ID;

    /// <summary>The ID and, directly behind it, the full IDs of the element serializers. The node tree names content types by its hash.</summary>
    public CachedString GetFullID() => _FullID;

    /// <summary>The version that this build writes, and the highest that it reads.</summary>
    public byte TypeVersion() => _version;

    public abstract void SerializeObject(byte version, object? value, IContextSerialization context);

    public abstract object? DeserializeObject(byte version, IContextDeserialization context);

    private static class Shared<T> where T : TypeSerializerBase, new()
    {
        public static readonly T Instance = new();
    }
}
