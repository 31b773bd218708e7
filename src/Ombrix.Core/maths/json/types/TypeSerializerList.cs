/*
 * Puts a comma and a blank before each item but the first, so nothing trails the last one and an
 * empty list gives [].
 */
namespace Ombrix.Maths.Serializers.JsonSerializer;

/// <summary>[1, 2, 3]</summary>
internal sealed class TypeSerializerList<T>(TypeSerializer<T> item) : TypeSerializer<List<T>>
{
    public override void Serialize(List<T> value, ContextSerialization context)
    {
        context.Write('[');
        for (int i = 0; i < value.Count; i++)
        {
            if (i > 0) context.Write(", ");
            item.Serialize(value[i], context);
        }
        context.Write(']');
    }
}
