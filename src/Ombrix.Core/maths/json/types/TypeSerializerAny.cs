namespace Ombrix.Maths.Serializers.JsonSerializer;

/// <summary>The items of collections that hold anything.</summary>
internal sealed class TypeSerializerAny : TypeSerializer<object?>
{
    public override void Serialize(object? value, ContextSerialization context) => context.WriteGeneric(value);
}
