using Ombrix.Core.Buffers;

namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

/// <summary>
/// The used size (int32) and that many elements. Writing a recyclable array gives it back to its pool, so its owner must not
/// use it afterwards. Whoever reads one owns it, and gives it back or writes it.
/// </summary>
public sealed class RecyclableArraySerializer<T>(TypeSerializer<T> serializer)
    : LegacyTypeSerializer<RecyclableArray<T>>("RecyclableArray", 0, serializer)
{
    public override void Serialize(byte version, RecyclableArray<T> value, IContextSerialization context)
    {
        context.WriteInt(value.Size);
        serializer.SerializeAll(value.GetArray().AsSpan(0, value.Size), context);
        RecyclableArrayPool<T>.Shared.Return(value);
    }

    public override RecyclableArray<T> Deserialize(byte version, IContextDeserialization context)
    {
        var value = RecyclableArrayPool<T>.Shared.Rent(context.ReadCount());
        serializer.DeserializeAll(value.GetArray().AsSpan(0, value.Size), context);
        return value;
    }

    public override RecyclableArray<T> DeserializeLegacy(byte version, Legacy.ContextDeserialization context)
    {
        var value = RecyclableArrayPool<T>.Shared.Rent(context.ReadFlexibleCount());
        for (int i = 0; i < value.Size; i++) value.GetArray()[i] = context.ReadGeneric<T>();
        return value;
    }
}
