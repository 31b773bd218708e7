/*
 * Copies unmanaged values as raw memory, singly or as a whole span. Derived serializers supply
 * just an id, since the four overrides are sealed to keep single values and sequences in the same
 * layout.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ombrix.Serialization.CrossSerializer.TypeSerializers;

/// <summary>Writes a value as it lies in memory, which lets sequences of it pass as one block.</summary>
public abstract class BlockSerializer<T>(string id) : LegacyTypeSerializer<T>(id) where T : unmanaged
{
    public sealed override void Serialize(byte version, T value, IContextSerialization context) => context.WriteImage(value);

    public sealed override T Deserialize(byte version, IContextDeserialization context) => context.ReadImage<T>();

    public sealed override void SerializeAll(ReadOnlySpan<T> values, IContextSerialization context) =>
        context.WriteBytes(MemoryMarshal.AsBytes(values));

    /// <summary>
    /// The product is computed as long: 600,000,000 ints make 2,400,000,000 bytes, which would
    /// overflow an int.
    /// </summary>
    public sealed override void DeserializeAll(Span<T> values, IContextDeserialization context) =>
        context.Take((long)values.Length * Unsafe.SizeOf<T>()).CopyTo(MemoryMarshal.AsBytes(values));
}
