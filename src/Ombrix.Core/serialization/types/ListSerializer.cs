/*
 * Writes a list as its count and elements, handing its backing storage to the element serializer
 * as one span. The two static helpers leave the count to their callers, so ListPooledSerializer
 * can share them while writing its count in its own way.
 */
using System.Runtime.InteropServices;

namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

/// <summary>A count (uint32) and the elements, as in an array. An absent list is written as an empty one.</summary>
public sealed class ListSerializer<T>(TypeSerializer<T> serializer) : LegacyTypeSerializer<List<T>>("ListContainer", 0, serializer)
{
    public override void Serialize(byte version, List<T>? value, IContextSerialization context)
    {
        context.WriteUnsignedInt((uint)(value?.Count ?? 0));
        if (value != null) SerializeElements(value, serializer, context);
    }

    public override List<T> Deserialize(byte version, IContextDeserialization context)
    {
        var value = new List<T>();
        DeserializeElements(value, context.ReadCount(), serializer, context);
        return value;
    }

    public override List<T> DeserializeLegacy(byte version, Legacy.ContextDeserialization context)
    {
        int count = context.ReadFlexibleCount();
        var value = new List<T>(count);
        for (int i = 0; i < count; i++) value.Add(context.ReadGeneric<T>());
        return value;
    }

    internal static void SerializeElements(List<T> value, TypeSerializer<T> serializer, IContextSerialization context)
    {
        // Taken before the span because the enumerator remembers the list's version, while access
        // through the span checks none.
        var changes = value.GetEnumerator();
        serializer.SerializeAll(CollectionsMarshal.AsSpan(value), context);
        changes.MoveNext(); // fails when another thread changed the list meanwhile
    }

    internal static void DeserializeElements(List<T> value, int count, TypeSerializer<T> serializer, IContextDeserialization context)
    {
        // Must come before AsSpan, which covers just the current count. Elements are overwritten
        // from index 0, not appended, and may hold unset or old data until DeserializeAll has
        // filled them.
        CollectionsMarshal.SetCount(value, count);
        serializer.DeserializeAll(CollectionsMarshal.AsSpan(value), context);
    }
}
