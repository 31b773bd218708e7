/*
 * Hands a number of any registered type to the context, which writes the digits.
 */
namespace Ombrix.Maths.Serializers.JsonSerializer;

internal sealed class TypeSerializerNumber<T> : TypeSerializer<T> where T : struct, INumber<T>
{
    public override void Serialize(T value, ContextSerialization context) => context.WriteNumber(value);
}
