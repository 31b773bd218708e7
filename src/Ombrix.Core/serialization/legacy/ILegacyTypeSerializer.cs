namespace Ombrix.Serialization.CrossSerializer;

/// <summary>Reads values of one type from the older format.</summary>
public interface ILegacyTypeSerializer
{
    object? DeserializeGenericLegacy(byte version, IContextDeserialization context);

    Type SerializedType();
}
