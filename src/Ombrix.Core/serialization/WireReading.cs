using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ombrix.Serialization.CrossSerializer;

/// <summary>The forms in which values leave a message: the counterparts of <see cref="WireWriting"/>.</summary>
public static class WireReading
{
    extension(IContextDeserialization context)
    {
        public byte ReadByte() => context.Take(1)[0];
        public sbyte ReadSignedByte() => (sbyte)context.ReadByte();
        public bool ReadBool() => context.ReadByte() != 0;
        public short ReadShort() => context.ReadImage<short>();
        public ushort ReadUnsignedShort() => context.ReadImage<ushort>();
        public int ReadInt() => context.ReadImage<int>();
        public uint ReadUnsignedInt() => context.ReadImage<uint>();
        public long ReadLong() => context.ReadImage<long>();
        public float ReadFloat() => context.ReadImage<float>();
        public double ReadDouble() => context.ReadImage<double>();
        public byte[] ReadBytes(uint count) => context.Take(count).ToArray();

        /// <summary>A count (uint32) of elements that follow, each of at least a byte. A count beyond the input fails here.</summary>
        public int ReadCount()
        {
            int count = (int)Math.Min(context.ReadUnsignedInt(), int.MaxValue);
            context.ExpectElements(count);
            return count;
        }

        public List<T> ReadList<T>() where T : unmanaged
        {
            var block = context.TakeBlock<T>();
            var list = new List<T>();
            CollectionsMarshal.SetCount(list, block.Length / Unsafe.SizeOf<T>());
            block.CopyTo(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(list)));
            return list;
        }

        public T[] ReadArray<T>() where T : unmanaged => MemoryMarshal.Cast<byte, T>(context.TakeBlock<T>()).ToArray();

        /// <summary>
        /// A nested value, read at the version agreed on for its serializer. A message can nest as deep as its sender likes;
        /// too deep a one fails here instead of ending the process.
        /// </summary>
        public T ReadUsingSerializer<T>(TypeSerializer<T> serializer)
        {
            RuntimeHelpers.EnsureSufficientExecutionStack();
            return serializer.Deserialize(context.VersionOf(serializer), context);
        }

        public object? ReadObjectUsingSerializer(TypeSerializerBase serializer)
        {
            RuntimeHelpers.EnsureSufficientExecutionStack();
            return serializer.DeserializeObject(context.VersionOf(serializer), context);
        }

        /// <summary>A nested value of a kind that only its serializer knows exactly, such as one of a plug-in's commands.</summary>
        public T ReadCommand<T>(TypeSerializerBase serializer) => (T)context.ReadObjectUsingSerializer(serializer)!;

        internal T ReadImage<T>() where T : unmanaged =>
            Unsafe.ReadUnaligned<T>(ref MemoryMarshal.GetReference(context.Take(Unsafe.SizeOf<T>())));

        private ReadOnlySpan<byte> TakeBlock<T>() where T : unmanaged =>
            context.Take((long)context.ReadUnsignedInt() * Unsafe.SizeOf<T>());
    }
}
