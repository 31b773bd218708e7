/*
 * Stores a reactive list as the plain list that GetInternal returns, through a nested
 * ListSerializer, and wraps what it reads in a new reactive list. The count and element layout are
 * thus decided there.
 */
using Ombrix.Core.Collections;

namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

/// <summary>The list inside a reactive one. Its change counter stays behind.</summary>
public sealed class ReactiveListSerializer<T>(TypeSerializer<T> serializer) : LegacyTypeSerializer<ReactiveList<T>>("ReactiveList", 0, serializer)
{
    private readonly ListSerializer<T> _List = new(serializer);

    public override void Serialize(byte version, ReactiveList<T> value, IContextSerialization context) =>
        context.WriteUsingSerializer(_List, value.GetInternal());

    public override ReactiveList<T> Deserialize(byte version, IContextDeserialization context) => new(context.ReadUsingSerializer(_List));

    /// <summary>
    /// Goes through the legacy context, not _List, and turns a null result into an empty list.
    /// </summary>
    public override ReactiveList<T> DeserializeLegacy(byte version, Legacy.ContextDeserialization context) =>
        new(context.ReadGeneric<List<T>?>() ?? []);
}
