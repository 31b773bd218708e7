namespace Ombrix.Serialization.CrossSerializer;

/// <summary>
/// Knows how one kind of value lies in a message, in every version that ever was. It keeps nothing between calls,
/// so one instance serves all threads: <see cref="TypeSerializerBase.Create"/>.
/// </summary>
/// <param name="id">The name of the wire form; see <see cref="TypeSerializerBase.GetID"/>.</param>
/// <param name="registerVersion">Whether peers and saved files are told this serializer's version.</param>
/// <param name="parts">The serializers of a container's elements.</param>
public abstract class TypeSerializer<T>(
    string id, byte version = 0, bool registerVersion = true, params ReadOnlySpan<TypeSerializerBase> parts)
    : TypeSerializerBase(id, version, registerVersion, parts)
{
    public abstract void Serialize(byte version, T value, IContextSerialization context);

    public abstract T Deserialize(byte version, IContextDeserialization context);

    /// <summary>Writes the elements of a sequence back to back, without their count.</summary>
    public virtual void SerializeAll(ReadOnlySpan<T> values, IContextSerialization context)
    {
        byte version = context.VersionOf(this);
        foreach (var value in values) Serialize(version, value, context);
    }

    /// <summary>Reads as many elements as there is room for.</summary>
    public virtual void DeserializeAll(Span<T> values, IContextDeserialization context)
    {
        byte version = context.VersionOf(this);
        foreach (ref var value in values) value = Deserialize(version, context);
    }

    public sealed override void SerializeObject(byte version, object? value, IContextSerialization context) =>
        Serialize(version, (T)value!, context);

    public sealed override object? DeserializeObject(byte version, IContextDeserialization context) => Deserialize(version, context);
}
