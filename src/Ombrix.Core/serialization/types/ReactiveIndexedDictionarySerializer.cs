using Ombrix.Core.Collections;

namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

/// <summary>
/// The dictionary, and behind it the order in which users see its values: as the list of their keys from version 2 on,
/// as the values themselves in version 1. Version 0 leaves the order to the dictionary's entries.
/// </summary>
public sealed class ReactiveIndexedDictionarySerializer<K, V>(TypeSerializer<K> keySerializer, TypeSerializer<V> valueSerializer)
    : LegacyTypeSerializer<ReactiveIndexedDictionary<K, V>>("ReactiveIndexedDictionary", 2, keySerializer, valueSerializer)
    where K : notnull where V : notnull
{
    private readonly DictionarySerializer<K, V> _Dictionary = new(keySerializer, valueSerializer);
    private readonly ListSerializer<V> _List = new(valueSerializer);
    private readonly ListSerializer<K> _KeyList = new(keySerializer);

    public override void Serialize(byte version, ReactiveIndexedDictionary<K, V> value, IContextSerialization context)
    {
        var dictionary = value.GetInternal();
        context.WriteUsingSerializer(_Dictionary, dictionary);
        if (version == 0) return;
        if (version == 1) context.WriteUsingSerializer(_List, value.GetInternalList());
        else context.WriteUsingSerializer(_KeyList, KeysInOrder(dictionary, value.GetInternalList()));
    }

    public override ReactiveIndexedDictionary<K, V> Deserialize(byte version, IContextDeserialization context)
    {
        var dictionary = context.ReadUsingSerializer(_Dictionary);
        return new(dictionary, version switch
        {
            0 => [.. dictionary.Values],
            1 => context.ReadUsingSerializer(_List),
            _ => context.ReadUsingSerializer(_KeyList).ConvertAll(key => dictionary[key])
        });
    }

    /// <summary>The older format never held keys: any version but 0 has the values in their order.</summary>
    public override ReactiveIndexedDictionary<K, V> DeserializeLegacy(byte version, Legacy.ContextDeserialization context)
    {
        var dictionary = context.ReadGeneric<Dictionary<K, V>?>() ?? [];
        return new(dictionary, version == 0 ? [.. dictionary.Values] : context.ReadGeneric<List<V>?>() ?? []);
    }

    // A value that stands under several keys goes by the last of them.
    private static List<K> KeysInOrder(Dictionary<K, V> dictionary, List<V> values)
    {
        var keyOf = new Dictionary<V, K>(dictionary.Count);
        foreach (var (key, value) in dictionary) keyOf[value] = key;
        return values.ConvertAll(value => keyOf[value]);
    }
}
