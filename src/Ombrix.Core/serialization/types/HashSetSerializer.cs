namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

/// <summary>Hash sets stand in the older format only.</summary>
public sealed class HashSetSerializer<T>() : LegacyTypeSerializer<HashSet<T>>("HashSet")
{
    public override void Serialize(byte version, HashSet<T> value, IContextSerialization context) => throw new NotImplementedException();

    public override HashSet<T> Deserialize(byte version, IContextDeserialization context) => throw new NotImplementedException();

    public override HashSet<T> DeserializeLegacy(byte version, Legacy.ContextDeserialization context)
    {
        var value = new HashSet<T>();
        int count = context.ReadFlexibleInteger(); // a negative one stands for an empty set
        context.ExpectElements(count);
        for (int i = 0; i < count; i++) value.Add(context.ReadGeneric<T>());
        return value;
    }
}
