namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

/// <summary>A count (uint32), then each key with its value behind it. An absent dictionary is written as an empty one.</summary>
public sealed class DictionarySerializer<T, U>(TypeSerializer<T> keySerializer, TypeSerializer<U> valueSerializer)
    : LegacyTypeSerializer<Dictionary<T, U>>("Dictionary", 0, keySerializer, valueSerializer) where T : notnull
{
    public override void Serialize(byte version, Dictionary<T, U>? value, IContextSerialization context)
    {
        context.WriteUnsignedInt((uint)(value?.Count ?? 0));
        if (value == null) return;
        foreach (var (key, item) in value)
        {
            context.WriteUsingSerializer(keySerializer, key);
            context.WriteUsingSerializer(valueSerializer, item);
        }
    }

    /// <summary>Entries keep their order. A key that comes twice fails.</summary>
    public override Dictionary<T, U> Deserialize(byte version, IContextDeserialization context)
    {
        int count = context.ReadCount();
        var value = new Dictionary<T, U>(count);
        for (int i = 0; i < count; i++)
            value.Add(context.ReadUsingSerializer(keySerializer), context.ReadUsingSerializer(valueSerializer));
        return value;
    }

    /// <summary>Of a key that comes twice, the last value stays.</summary>
    public override Dictionary<T, U> DeserializeLegacy(byte version, Legacy.ContextDeserialization context)
    {
        int count = context.ReadFlexibleCount();
        var value = new Dictionary<T, U>(count);
        for (int i = 0; i < count; i++)
        {
            var key = context.ReadGeneric<T>();
            value[key] = context.ReadGeneric<U>();
        }
        return value;
    }
}
