namespace Ombrix.Serialization.CrossSerializer;

/// <summary>A type serializer that can also read what builds before the versioned format stored. Nothing writes that format.</summary>
public abstract class LegacyTypeSerializer<T>(string id, byte version = 0, params ReadOnlySpan<TypeSerializerBase> parts)
    : TypeSerializer<T>(id, version, registerVersion: true, parts), ILegacyTypeSerializer
{
    /// <summary>
    /// Reads a value whose version byte was just read. Types that nest values override this, since the older format
    /// puts a version, and often a type code, in front of each.
    /// </summary>
    public virtual T? DeserializeLegacy(byte version, Legacy.ContextDeserialization context) => Deserialize(version, context);

    public object? DeserializeGenericLegacy(byte version, IContextDeserialization context) =>
        DeserializeLegacy(version, (Legacy.ContextDeserialization)context);

    public Type SerializedType() => typeof(T);
}
