namespace Ombrix.Serialization.CrossSerializer;

/// <summary>A type that stands in the older format only; the current one carries its content in another form.</summary>
public abstract class LegacyOnlySerializer<T>(string id) : LegacyTypeSerializer<T>(id)
{
    public sealed override void Serialize(byte version, T value, IContextSerialization context) => throw Refusal();

    public sealed override T Deserialize(byte version, IContextDeserialization context) => throw Refusal();

    private NotImplementedException Refusal() => new($"\"{GetID()}\" exists in the older format only.");
}
