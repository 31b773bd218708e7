/*
 * Writes the lower-case words JSON asks for; bool.ToString would give True.
 */
namespace Ombrix.Maths.Serializers.JsonSerializer;

internal sealed class TypeSerializerBool : TypeSerializer<bool>
{
    public override void Serialize(bool value, ContextSerialization context) => context.Write(value ? "true" : "false");
}
