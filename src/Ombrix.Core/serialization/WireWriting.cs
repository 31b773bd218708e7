using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ombrix.Serialization.CrossSerializer;

/// <summary>
/// The forms in which values enter a message. Everything is little-endian, as is every machine Ombrix runs on,
/// so a number is written as it lies in memory. Nothing says what follows: no tags, no lengths but those named here.
/// </summary>
public static class WireWriting
{
    extension(IContextSerialization context)
    {
        public void WriteByte(byte value) => context.Reserve(1)[0] = value;
        public void WriteBool(bool value) => context.WriteByte(value ? (byte)1 : (byte)0);
        public void WriteShort(short value) => context.WriteImage(value);
        public void WriteInt(int value) => context.WriteImage(value);
        public void WriteUnsignedInt(uint value) => context.WriteImage(value);
        public void WriteLong(long value) => context.WriteImage(value);
        public void WriteFloat(float value) => context.WriteImage(value);
        public void WriteDouble(double value) => context.WriteImage(value);

        /// <summary>What another context wrote, as its <see cref="ContextSerialization.GetList"/> gives it.</summary>
        public void WriteBytes(List<ArraySegment<byte>> chunks)
        {
            foreach (var chunk in chunks) context.WriteBytes(chunk.AsSpan());
        }

        /// <summary>
        /// A count (uint32) and the elements as they lie in memory: int, long, float, Color32 (here r g b a), Vector3 or Quaternion.
        /// </summary>
        public void WriteList<T>(List<T> value) where T : unmanaged => context.WriteBlock<T>(CollectionsMarshal.AsSpan(value));

        /// <summary>As <see cref="WriteList"/>, of byte, int, long or float. An absent array is written as an empty one.</summary>
        public void WriteArray<T>(T[]? value) where T : unmanaged => context.WriteBlock<T>(value);

        /// <summary>
        /// A nested value as its serializer writes it, at the version agreed on for that serializer. What a thread with a large
        /// stack could read may be nested too deep for this one; that fails here instead of ending the process.
        /// </summary>
        public void WriteUsingSerializer<T>(TypeSerializer<T> serializer, T? value)
        {
            RuntimeHelpers.EnsureSufficientExecutionStack();
            serializer.Serialize(context.VersionOf(serializer), value!, context);
        }

        public void WriteObjectUsingSerializer(TypeSerializerBase serializer, object? value)
        {
            RuntimeHelpers.EnsureSufficientExecutionStack();
            serializer.SerializeObject(context.VersionOf(serializer), value, context);
        }

        internal void WriteImage<T>(T value) where T : unmanaged =>
            Unsafe.WriteUnaligned(ref MemoryMarshal.GetReference(context.Reserve(Unsafe.SizeOf<T>())), value);

        private void WriteBlock<T>(ReadOnlySpan<T> elements) where T : unmanaged
        {
            context.WriteUnsignedInt((uint)elements.Length);
            context.WriteBytes(MemoryMarshal.AsBytes(elements));
        }
    }
}
