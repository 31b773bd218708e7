using Ombrix.Core.Buffers;

namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

/// <summary>
/// A count (int32) and the elements. Writing a pooled list gives it back to its pool, so its owner must not use it afterwards.
/// Whoever reads one owns it, and gives it back or writes it.
/// </summary>
public sealed class ListPooledSerializer<T>(TypeSerializer<T> serializer) : LegacyTypeSerializer<ListPooled<T>>("ListPooled", 0, serializer)
{
    public override void Serialize(byte version, ListPooled<T> value, IContextSerialization context)
    {
        context.WriteInt(value.Count);
        ListSerializer<T>.SerializeElements(value, serializer, context);
        ListPool<T>.Shared.Return(value);
    }

    public override ListPooled<T> Deserialize(byte version, IContextDeserialization context)
    {
        int count = context.ReadCount();
        var value = ListPool<T>.Shared.Rent(count);
        ListSerializer<T>.DeserializeElements(value, count, serializer, context);
        return value;
    }

    public override ListPooled<T> DeserializeLegacy(byte version, Legacy.ContextDeserialization context)
    {
        int count = context.ReadFlexibleCount();
        var value = ListPool<T>.Shared.Rent(count);
        for (int i = 0; i < count; i++) value.Add(context.ReadGeneric<T>());
        return value;
    }
}
