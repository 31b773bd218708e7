namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

/// <summary>A count and values that tell their own types.</summary>
public sealed class HashSetSerializer<T>() : LegacyOnlySerializer<HashSet<T>>("HashSet")
{
    public override HashSet<T> DeserializeLegacy(byte version, Legacy.ContextDeserialization context)
    {
        var value = new HashSet<T>();
        int count = Math.Max(0, context.ReadFlexibleInteger()); // a negative one stands for an empty set
        context.ExpectElements(count);
        for (int i = 0; i < count; i++) value.Add(context.ReadGeneric<T>());
        return value;
    }
}
