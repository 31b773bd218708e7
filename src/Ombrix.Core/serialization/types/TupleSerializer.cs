/*
 * Writes the items of a pair or triple in order, each through its own serializer, adding no count
 * or separator of its own. Reading therefore depends on the same item order and the same item
 * types as writing.
 */
namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

/// <summary>Two values, one behind the other.</summary>
public sealed class TupleSerializer<T1, T2>(TypeSerializer<T1> serializer1, TypeSerializer<T2> serializer2)
    : LegacyTypeSerializer<(T1, T2)>("Tuple", 0, serializer1, serializer2)
{
    public override void Serialize(byte version, (T1, T2) value, IContextSerialization context)
    {
        context.WriteUsingSerializer(serializer1, value.Item1);
        context.WriteUsingSerializer(serializer2, value.Item2);
    }

    /// <summary>
    /// C# evaluates tuple elements left to right, so the first read fills Item1. Reading into
    /// locals in another order would give each serializer the other's bytes.
    /// </summary>
    public override (T1, T2) Deserialize(byte version, IContextDeserialization context) =>
        (context.ReadUsingSerializer(serializer1), context.ReadUsingSerializer(serializer2));

    /// <summary>
    /// The type arguments alone pick how each item is read; serializer1 and serializer2 play no
    /// part here.
    /// </summary>
    public override (T1, T2) DeserializeLegacy(byte version, Legacy.ContextDeserialization context) =>
        (context.ReadGeneric<T1>(), context.ReadGeneric<T2>());
}

/// <summary>Three values, one behind the other.</summary>
public sealed class TupleSerializer<T1, T2, T3>(
    TypeSerializer<T1> serializer1, TypeSerializer<T2> serializer2, TypeSerializer<T3> serializer3)
    : LegacyTypeSerializer<(T1, T2, T3)>("Tuple3", 0, serializer1, serializer2, serializer3)
{
    /// <summary>
    /// The order must match Deserialize: (7, "ab", true) goes out as 7, then "ab", then true.
    /// </summary>
    public override void Serialize(byte version, (T1, T2, T3) value, IContextSerialization context)
    {
        context.WriteUsingSerializer(serializer1, value.Item1);
        context.WriteUsingSerializer(serializer2, value.Item2);
        context.WriteUsingSerializer(serializer3, value.Item3);
    }

    public override (T1, T2, T3) Deserialize(byte version, IContextDeserialization context) =>
        (context.ReadUsingSerializer(serializer1), context.ReadUsingSerializer(serializer2), context.ReadUsingSerializer(serializer3));

    /// <summary>
    /// As with pairs, the legacy context reads by type, and left-to-right evaluation keeps the
    /// items in stream order.
    /// </summary>
    public override (T1, T2, T3) DeserializeLegacy(byte version, Legacy.ContextDeserialization context) =>
        (context.ReadGeneric<T1>(), context.ReadGeneric<T2>(), context.ReadGeneric<T3>());
}
