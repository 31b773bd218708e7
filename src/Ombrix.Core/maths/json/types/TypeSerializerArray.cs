/*
 * Puts the items between brackets through the serializer given at construction; an empty array
 * gives [], and a byte array a row of numbers, not Base64 text.
 */
namespace Ombrix.Maths.Serializers.JsonSerializer;

/// <summary>[1,2,3]: arrays are written close, lists with blanks.</summary>
internal sealed class TypeSerializerArray<T>(TypeSerializer<T> item) : TypeSerializer<T[]>
{
    public override void Serialize(T[] value, ContextSerialization context)
    {
        context.Write('[');
        for (int i = 0; i < value.Length; i++)
        {
            if (i > 0) context.Write(',');
            item.Serialize(value[i], context);
        }
        context.Write(']');
    }
}
