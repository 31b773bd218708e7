/*
 * Stores a reactive dictionary by unwrapping it with GetInternal and passing the plain dictionary
 * to a nested DictionarySerializer; reading wraps the result in a new reactive one. A change to
 * the entry layout there therefore changes this format too.
 */
using Ombrix.Core.Collections;

namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

/// <summary>The dictionary inside a reactive one. Its change counter stays behind.</summary>
public sealed class ReactiveDictionarySerializer<K, V>(TypeSerializer<K> keySerializer, TypeSerializer<V> valueSerializer)
    : LegacyTypeSerializer<ReactiveDictionary<K, V>>("ReactiveDictionary", 0, keySerializer, valueSerializer) where K : notnull
{
    private readonly DictionarySerializer<K, V> _Dictionary = new(keySerializer, valueSerializer);

    public override void Serialize(byte version, ReactiveDictionary<K, V> value, IContextSerialization context) =>
        context.WriteUsingSerializer(_Dictionary, value.GetInternal());

    public override ReactiveDictionary<K, V> Deserialize(byte version, IContextDeserialization context) =>
        new(context.ReadUsingSerializer(_Dictionary));

    /// <summary>
    /// Reads by type through the legacy context, without _Dictionary. A null result becomes an
    /// empty dictionary.
    /// </summary>
    public override ReactiveDictionary<K, V> DeserializeLegacy(byte version, Legacy.ContextDeserialization context) =>
        new(context.ReadGeneric<Dictionary<K, V>?>() ?? []);
}
