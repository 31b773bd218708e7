using System.Runtime.CompilerServices;

namespace Ombrix.Serialization.CrossSerializer;

/// <summary>The format from before the versioned one. Old workspaces and layouts hold it; nothing writes it.</summary>
public static class Legacy
{
    /// <summary>
    /// Reads the older, self-describing format. Numbers and blocks have the forms of <see cref="WireReading"/>; a nested value
    /// carries its own version byte and, where its place doesn't fix its type, a type code (uint16) before that.
    /// </summary>
    public sealed class ContextDeserialization(byte[] data, LegacyTypes types) : CrossSerializer.ContextDeserialization(data, null)
    {
        private const sbyte ShortFollows = (sbyte)'e', IntFollows = (sbyte)'f';

        /// <summary>A count or length: one byte from -100 to 100, or a mark and a longer number.</summary>
        public int ReadFlexibleInteger() => this.ReadSignedByte() switch
        {
            ShortFollows => this.ReadShort(),
            IntFollows => this.ReadInt(),
            >= -100 and <= 100 and var value => value,
            _ => throw new FormatException("Flexible integer has invalid exponent")
        };

        /// <summary>The count of a collection, whose elements each take at least a byte.</summary>
        public int ReadFlexibleCount()
        {
            int count = ReadFlexibleInteger();
            ArgumentOutOfRangeException.ThrowIfNegative(count);
            ExpectElements(count);
            return count;
        }

        /// <summary>A value that tells its own type.</summary>
        public object? ReadGeneric()
        {
            ushort code = this.ReadUnsignedShort();
            var serializer = types.Find(code) ?? throw new NotSupportedException($"Not deserializable type: {code}");
            RuntimeHelpers.EnsureSufficientExecutionStack();
            return serializer.DeserializeGenericLegacy(this.ReadByte(), this);
        }

        /// <summary>A value that tells its own type, which must be T.</summary>
        public T ReadGeneric<T>()
        {
            object? value = ReadGeneric();
            return value is T || value is null && default(T) is null
                ? (T)value!
                : throw new InvalidCastException($"{typeof(T)} was expected, but {value?.GetType().ToString() ?? "null"} is stored.");
        }

        /// <summary>A value whose type its place fixes.</summary>
        public T? ReadPrimitiveType<T>()
        {
            var serializer = types.Find(typeof(T)) ?? throw new NotSupportedException($"Not deserializable type: {typeof(T).Name}");
            RuntimeHelpers.EnsureSufficientExecutionStack();
            return ((LegacyTypeSerializer<T>)serializer).DeserializeLegacy(this.ReadByte(), this);
        }

        /// <summary>Current-format nesting would misread the version bytes, so a type that nests needs a legacy reading of its own.</summary>
        public override byte VersionOf(TypeSerializerBase serializer) =>
            throw new NotImplementedException($"\"{serializer.GetID()}\" values of the older format can't be read without their version bytes.");
    }
}
