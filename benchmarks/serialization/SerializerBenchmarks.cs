/*
 * Times the binary serializer on a list of floats and on an array of records. In both classes
 * Setup calls Write once to make the message that Read decodes, so the two must agree on the
 * format. Each call makes a new context, and contexts for writing are disposed after their bytes
 * are taken.
 */
using System.Runtime.InteropServices;
using BenchmarkDotNet.Attributes;
using Ombrix.Serialization.CrossSerializer;
using Ombrix.Serialization.CrossSerializer.TypeSerializers;
using Scenic;
using static Ombrix.Serialization.CrossSerializer.TypeSerializerBase;

namespace Benchmarks;

/// <summary>A million floats should pass at memory speed: within three times the copy.</summary>
[ShortRunJob, MemoryDiagnoser]
public class FloatListBenchmarks
{
    private readonly ListSerializer<float> _serializer = new(Create<FloatSerializer>());
    private readonly List<float> _floats = [.. Enumerable.Range(0, 1_000_000).Select(i => i * 0.5f)];
    private byte[] _message = [];

    [GlobalSetup]
    public void Setup() => _message = Write();

    /// <summary>
    /// The yardstick: views the list's own storage as bytes and copies those 4,000,000 bytes into a
    /// new array, with no work per element.
    /// </summary>
    [Benchmark(Baseline = true)]
    public byte[] Copy() => MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(_floats)).ToArray();

    [Benchmark]
    public byte[] Write()
    {
        using var context = new ContextSerialization(null);
        context.WriteUsingSerializer(_serializer, _floats);
        return context.ToArray();
    }

    [Benchmark]
    public List<float> Read() => new ContextDeserialization(_message, null).ReadUsingSerializer(_serializer);
}

/// <summary>A million records of ten fields: under 100 ns each, with no allocation but the message and the array.</summary>
[ShortRunJob, MemoryDiagnoser]
public class RecordBenchmarks
{
    private const int Count = 1_000_000;

    /// <summary>
    /// As a struct, the records lie inside their array and need no object each.
    /// </summary>
    private record struct Record(
        long Index, int Serial, Vector3 Position, Color32 Color, float Scale, float Occupancy, float BFactor, bool Selected, bool Het, byte Element);

    /// <summary>
    /// Writes the fields one after another without names, so Deserialize must read the same types
    /// in the same order.
    /// </summary>
    private class RecordSerializer() : TypeSerializer<Record>("BenchmarkRecord", 1)
    {
        private readonly Vector3Serializer _vector = Create<Vector3Serializer>();
        private readonly Color32Serializer _color = Create<Color32Serializer>();

        public override void Serialize(byte version, Record value, IContextSerialization context)
        {
            context.WriteLong(value.Index);
            context.WriteInt(value.Serial);
            context.WriteUsingSerializer(_vector, value.Position);
            context.WriteUsingSerializer(_color, value.Color);
            context.WriteFloat(value.Scale);
            context.WriteFloat(value.Occupancy);
            context.WriteFloat(value.BFactor);
            context.WriteBool(value.Selected);
            context.WriteBool(value.Het);
            // Version 0 has no Element. Writing it there would leave a byte that Deserialize
            // doesn't read at that version, and whatever follows would be read one byte off.
            if (version > 0) context.WriteByte(value.Element);
        }

        /// <summary>
        /// The initialisers run from top to bottom, and each read moves the context on. Their order
        /// is therefore the format's order, and sorting them differently would mix up the fields.
        /// At version 0 no byte is read for Element, which becomes 0.
        /// </summary>
        public override Record Deserialize(byte version, IContextDeserialization context) => new()
        {
            Index = context.ReadLong(),
            Serial = context.ReadInt(),
            Position = context.ReadUsingSerializer(_vector),
            Color = context.ReadUsingSerializer(_color),
            Scale = context.ReadFloat(),
            Occupancy = context.ReadFloat(),
            BFactor = context.ReadFloat(),
            Selected = context.ReadBool(),
            Het = context.ReadBool(),
            Element = version > 0 ? context.ReadByte() : (byte)0
        };
    }

    private static readonly ArraySerializer<Record> s_serializer = new(new RecordSerializer());
    /// <summary>
    /// Write and Read share this table, so that both work with the same version of the record. With
    /// differing versions, the byte for Element could be written and not read, or the reverse.
    /// </summary>
    private static readonly byte[] s_versions = Serializer.GetBestVersionTable(Serializer.GetVersionTable());
    private readonly Record[] _records = new Record[Count];
    private byte[] _message = [];

    [GlobalSetup]
    public void Setup()
    {
        // Fields not named here keep zero or false, but are still written, so each record has its
        // full length.
        for (int i = 0; i < Count; i++) _records[i] = new() { Index = i, Serial = i, Position = new(i), Color = new(1, 2, 3) };
        _message = Write();
    }

    /// <summary>
    /// OperationsPerInvoke divides the results by Count, so the report shows time and memory for
    /// one record and not for the whole array.
    /// </summary>
    [Benchmark(OperationsPerInvoke = Count)]
    public byte[] Write()
    {
        using var context = new ContextSerialization(s_versions);
        context.WriteUsingSerializer(s_serializer, _records);
        return context.ToArray();
    }

    [Benchmark(OperationsPerInvoke = Count)]
    public object Read() => new ContextDeserialization(_message, s_versions).ReadUsingSerializer(s_serializer);
}
