namespace Ombrix.Maths.Serializers.JsonSerializer;

/// <summary>{"a": 1, "b": 2}; keys that are numbers become text and are read back as such.</summary>
internal sealed class TypeSerializerDictionary<K, V>(TypeSerializer<V> item) : TypeSerializer<Dictionary<K, V>> where K : notnull
{
    public override void Serialize(Dictionary<K, V> value, ContextSerialization context)
    {
        context.Write('{');
        bool first = true;
        foreach (var (key, entry) in value)
        {
            if (!first) context.Write(", ");
            first = false;
            context.WriteString(key.ToString());
            context.Write(": ");
            item.Serialize(entry, context);
        }
        context.Write('}');
    }
}
