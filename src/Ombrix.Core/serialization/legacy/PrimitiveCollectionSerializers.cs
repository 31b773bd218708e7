/*
 * Reads arrays, lists, sets, dictionaries and tuples of the older format, with element types fixed
 * by the reader's type arguments. A collection's own version byte is already read when
 * DeserializeLegacy runs, and it changes nothing here. Elements go through ReadPrimitiveType,
 * which finds their reader by type, so that type must be in the same LegacyTypes table; only
 * arrays with a bare serializer bypass this.
 */
namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

// Collections whose elements have one known type, so that only a version byte, and no type code, stands before each.

/// <param name="bare">Reads numbers and booleans, which stand in arrays without version bytes.</param>
public sealed class PrimitiveArraySerializer<T>(TypeSerializer<T>? bare = null) : LegacyOnlySerializer<T[]>("PrimitiveArray")
{
    public override T[] DeserializeLegacy(byte version, Legacy.ContextDeserialization context)
    {
        // The count is checked against the bytes left before the array is allocated; a negative
        // count throws.
        var value = new T[context.ReadFlexibleCount()];
        // The base DeserializeAll asks for VersionOf, which throws in a legacy context, so a bare
        // serializer must bring its own DeserializeAll.
        if (bare != null) bare.DeserializeAll(value, context);
        else for (int i = 0; i < value.Length; i++) value[i] = context.ReadPrimitiveType<T>()!;
        return value;
    }
}

public sealed class PrimitiveListSerializer<T>() : LegacyOnlySerializer<List<T>>("PrimitiveList")
{
    public override List<T> DeserializeLegacy(byte version, Legacy.ContextDeserialization context)
    {
        int count = context.ReadFlexibleCount();
        var value = new List<T>(count);
        // With a count of 2 this reads version, value, version, value.
        for (int i = 0; i < count; i++) value.Add(context.ReadPrimitiveType<T>()!);
        return value;
    }
}

public sealed class PrimitiveHashSetSerializer<V>() : LegacyOnlySerializer<HashSet<V>>("PrimitiveHashSet")
{
    public override HashSet<V> DeserializeLegacy(byte version, Legacy.ContextDeserialization context)
    {
        var value = new HashSet<V>();
        int count = Math.Max(0, context.ReadFlexibleInteger()); // a negative one stands for an empty set
        context.ExpectElements(count);
        // Duplicates collapse, so the set can end up smaller than the count.
        for (int i = 0; i < count; i++) value.Add(context.ReadPrimitiveType<V>()!);
        return value;
    }
}

/// <summary>Of a key that comes twice, the last value stays.</summary>
public sealed class PrimitiveDictionarySerializer<K, V>() : LegacyOnlySerializer<Dictionary<K, V>>("PrimitiveDictionary") where K : notnull
{
    public override Dictionary<K, V> DeserializeLegacy(byte version, Legacy.ContextDeserialization context)
    {
        int count = context.ReadFlexibleCount();
        var value = new Dictionary<K, V>(count);
        for (int i = 0; i < count; i++)
        {
            // The key stands before its value, so it must be read first.
            var key = context.ReadPrimitiveType<K>()!;
            value[key] = context.ReadPrimitiveType<V>()!;
        }
        return value;
    }
}

public sealed class PrimitiveTupleSerializer<T1, T2>() : LegacyOnlySerializer<(T1, T2)>("PrimitiveTuple2")
{
    /// <summary>
    /// Tuple parts are evaluated left to right, which is their stored order; no count precedes
    /// them.
    /// </summary>
    public override (T1, T2) DeserializeLegacy(byte version, Legacy.ContextDeserialization context) =>
        (context.ReadPrimitiveType<T1>()!, context.ReadPrimitiveType<T2>()!);
}

public sealed class PrimitiveTupleSerializer<T1, T2, T3>() : LegacyOnlySerializer<(T1, T2, T3)>("PrimitiveTuple3")
{
    public override (T1, T2, T3) DeserializeLegacy(byte version, Legacy.ContextDeserialization context) =>
        (context.ReadPrimitiveType<T1>()!, context.ReadPrimitiveType<T2>()!, context.ReadPrimitiveType<T3>()!);
}
