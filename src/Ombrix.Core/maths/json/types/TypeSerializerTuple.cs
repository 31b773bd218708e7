/*
 * Writes a pair as an array of two, each half by its own serializer; it is read back as a list,
 * not as a pair.
 */
namespace Ombrix.Maths.Serializers.JsonSerializer;

/// <summary>[1,"a"]</summary>
internal sealed class TypeSerializerTuple<T1, T2>(TypeSerializer<T1> first, TypeSerializer<T2> second) : TypeSerializer<(T1, T2)>
{
    public override void Serialize((T1, T2) value, ContextSerialization context)
    {
        context.Write('[');
        first.Serialize(value.Item1, context);
        context.Write(',');
        second.Serialize(value.Item2, context);
        context.Write(']');
    }
}
