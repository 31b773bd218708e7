/*
 * Writes an array as its length and then one SerializeAll call over the whole span, so an element
 * serializer that copies blocks handles it in one go. Reading allocates from the count first;
 * legacy reading fetches the elements one by one through the context.
 */
namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

/// <summary>A count (uint32) and the elements. An absent array is written as an empty one.</summary>
public sealed class ArraySerializer<T>(TypeSerializer<T> serializer) : LegacyTypeSerializer<T[]>("Array", 0, serializer)
{
    public override void Serialize(byte version, T[]? value, IContextSerialization context)
    {
        context.WriteUnsignedInt((uint)(value?.Length ?? 0));
        // A null array converts to an empty span here, which matches the zero count.
        serializer.SerializeAll(value, context);
    }

    public override T[] Deserialize(byte version, IContextDeserialization context)
    {
        var value = new T[context.ReadCount()];
        serializer.DeserializeAll(value, context);
        return value;
    }

    public override T[] DeserializeLegacy(byte version, Legacy.ContextDeserialization context)
    {
        var value = new T[context.ReadFlexibleCount()];
        for (int i = 0; i < value.Length; i++) value[i] = context.ReadGeneric<T>();
        return value;
    }
}
