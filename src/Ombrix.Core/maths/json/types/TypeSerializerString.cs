/*
 * Writes a missing string as the bare word null, unlike the quoted text "null".
 */
namespace Ombrix.Maths.Serializers.JsonSerializer;

internal sealed class TypeSerializerString : TypeSerializer<string?>
{
    public override void Serialize(string? value, ContextSerialization context)
    {
        if (value is null) context.Write("null");
        else context.WriteString(value);
    }
}
