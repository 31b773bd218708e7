/*
 * Fixes the serialized bytes of basic values, structures and containers, and checks that they read
 * back. One test runs a table of serializers, values and expected hex. The others cover blocks of
 * raw memory, the full IDs of nested serializers, a list that changes during writing, and a
 * message larger than a chunk. Numbers are little-endian, and lists, arrays and dictionaries start
 * with a count of four bytes.
 */
using Ombrix.Serialization.CrossSerializer;
using Ombrix.Serialization.CrossSerializer.TypeSerializers;
using Scenic;
using static Ombrix.Serialization.CrossSerializer.TypeSerializerBase;

namespace Ombrix.Core.Tests.Serialization;

/// <summary>The bytes that peers and files rely on.</summary>
public class WireFormTests
{
    private static readonly IntSerializer s_int = Create<IntSerializer>();
    private static readonly LongSerializer s_long = Create<LongSerializer>();
    private static readonly ByteSerializer s_byte = Create<ByteSerializer>();
    private static readonly StringSerializer s_string = Create<StringSerializer>();
    private static readonly Color32Serializer s_color32 = Create<Color32Serializer>();

    /// <summary>
    /// A null ReadBack means that the value itself is expected back. It is set where the bytes lose
    /// something: absent strings and containers are written as length 0 and so return as empty
    /// ones.
    /// </summary>
    private record Case(TypeSerializerBase Serializer, object? Value, string Bytes, object? ReadBack = null);

    /// <summary>
    /// 'Ł' is U+0141, of which only the low byte 41 is written, so it returns as 'A'. The length of
    /// "aé" is 3, counted in UTF-8 bytes and not in characters. Color32 goes out as 4, 3, 2, 1, the
    /// reverse of its constructor's order. The payload of the NaN is checked by the hex alone,
    /// since Equals takes one NaN for another.
    /// </summary>
    private static readonly Dictionary<string, Case> s_cases = new()
    {
        ["true"] = new(Create<BoolSerializer>(), true, "01"),
        ["byte"] = new(s_byte, (byte)200, "C8"),
        ["char beyond a byte"] = new(Create<CharSerializer>(), 'Ł', "41", 'A'),
        ["short"] = new(Create<ShortSerializer>(), short.MinValue, "0080"),
        ["int"] = new(s_int, -2, "FEFFFFFF"),
        ["uint"] = new(Create<UIntSerializer>(), 0x01020304u, "04030201"),
        ["long"] = new(s_long, 5L, "0500000000000000"),
        ["float"] = new(Create<FloatSerializer>(), 1f, "0000803F"),
        ["float, NaN with a payload"] = new(Create<FloatSerializer>(), BitConverter.UInt32BitsToSingle(0x7FA12345), "4523A17F"),
        ["double"] = new(Create<DoubleSerializer>(), -0.0, "0000000000000080"),
        ["string"] = new(s_string, "aé", "03000000 61C3A9"),
        ["string, absent"] = new(s_string, null, "00000000", ""),
        ["null"] = new(Create<NullSerializer>(), null, ""),
        ["Vector2"] = new(Create<Vector2Serializer>(), new Vector2(1, 2), "0000803F 00000040"),
        ["Vector3"] = new(Create<Vector3Serializer>(), new Vector3(1, 2, 0), "0000803F 00000040 00000000"),
        ["Vector4"] = new(Create<Vector4Serializer>(), new Vector4(1, 2, 0, 2), "0000803F 00000040 00000000 00000040"),
        ["Quaternion"] = new(Create<QuaternionSerializer>(), new Quaternion(1, 2, 0, 2), "0000803F 00000040 00000000 00000040"),
        ["Color"] = new(Create<ColorSerializer>(), new Color(1, 2, 0, 2), "0000803F 00000040 00000000 00000040"),
        ["Color32"] = new(s_color32, new Color32(1, 2, 3, 4), "04030201"),
        ["Bounds"] = new(Create<BoundsSerializer>(), new Bounds(Vector3.UnitX, Vector3.UnitY * 2),
            "0000803F 00000000 00000000  00000000 00000040 00000000"),
        ["Matrix4x4, its translation in the last column"] = new(Create<Matrix4x4Serializer>(), Matrix4x4.CreateTranslation(2, 0, 0),
            "0000803F 00000000 00000000 00000040  00000000 0000803F 00000000 00000000" +
            "00000000 00000000 0000803F 00000000  00000000 00000000 00000000 0000803F"),

        ["array of int"] = new(new ArraySerializer<int>(s_int), new[] { 1, 2, 3 }, "03000000 01000000 02000000 03000000"),
        ["array, absent"] = new(new ArraySerializer<int>(s_int), null, "00000000", Array.Empty<int>()),
        ["array of string"] = new(new ArraySerializer<string>(s_string), new[] { "a", "" }, "02000000 0100000061 00000000"),
        ["list of int"] = new(new ListSerializer<int>(s_int), new List<int> { 1, 2, 3 }, "03000000 01000000 02000000 03000000"),
        ["list, absent"] = new(new ListSerializer<string>(s_string), null, "00000000", new List<string>()),
        ["list of Color32"] = new(new ListSerializer<Color32>(s_color32), new List<Color32> { new(1, 2, 3, 4) }, "01000000 04030201"),
        ["pair"] = new(new TupleSerializer<int, long>(s_int, s_long), (1, -1L), "01000000 FFFFFFFFFFFFFFFF"),
        ["triple"] = new(new TupleSerializer<int, byte, byte>(s_int, s_byte, s_byte), (1, (byte)2, (byte)3), "01000000 02 03"),
        ["dictionary"] = new(new DictionarySerializer<long, Color32>(s_long, s_color32), new Dictionary<long, Color32> { [5] = new(1, 2, 3, 4) },
            "01000000 0500000000000000 04030201"),
        ["dictionary, absent"] = new(new DictionarySerializer<string, byte>(s_string, s_byte), null, "00000000", new Dictionary<string, byte>()),
    };

    public static TheoryData<string> Cases => [.. s_cases.Keys];

    [Theory, MemberData(nameof(Cases))]
    public void Values_have_their_bytes_and_read_back(string name)
    {
        var (serializer, value, bytes, readBack) = s_cases[name];
        // No version table, so serializers write at version 0.
        using var written = new ContextSerialization(null);
        written.WriteObjectUsingSerializer(serializer, value);
        Assert.Equal(bytes.Replace(" ", ""), Convert.ToHexString(written.ToArray()));

        var input = new ContextDeserialization(written.ToArray(), null);
        Assert.Equal(readBack ?? value, input.ReadObjectUsingSerializer(serializer));
        // A reader that left bytes behind could still return the right value, but would shift
        // whatever follows it in a message.
        Assert.Equal(0, input.Remaining);
    }

    [Fact]
    public void Blocks_hold_a_count_and_the_memory_of_their_elements()
    {
        using var written = new ContextSerialization(null);
        written.WriteList(new List<Color32> { new(1, 2, 3, 4) });
        written.WriteArray<int>(null);
        written.WriteArray([7L]);
        // The count is of elements, not bytes: 7L is a 1 and then eight bytes. Color32 goes out as
        // it lies in memory, 01020304, where its serializer gives 04030201, so a block must be
        // read as a block. The null array is a count of 0 and reads as empty.
        Assert.Equal("01000000" + "01020304" + "00000000" + "01000000" + "0700000000000000", Convert.ToHexString(written.ToArray()));

        var input = new ContextDeserialization(written.ToArray(), null);
        Assert.Equal([new Color32(1, 2, 3, 4)], input.ReadList<Color32>());
        Assert.Empty(input.ReadArray<int>());
        Assert.Equal([7L], input.ReadArray<long>());
    }

    // The node tree names content types by the hash of these texts.
    [Fact]
    public void Full_IDs_name_the_elements_too()
    {
        // The names are joined without separators, from the outside in: Tuple, int, Array, byte. A
        // list begins with ListContainer and a triple with Tuple3. Changing one of these words
        // changes the hash that content types go by.
        var pair = new TupleSerializer<int, byte[]>(s_int, new ArraySerializer<byte>(s_byte));
        Assert.Equal("TupleintArraybyte", pair.GetFullID().GetName());
        Assert.Equal("ListContainerTupleintArraybyte", new ListSerializer<(int, byte[])>(pair).GetFullID().GetName());
        Assert.Equal("Dictionarystringbyte", new DictionarySerializer<string, byte>(s_string, s_byte).GetFullID().GetName());
        Assert.Equal("Tuple3intintlong", new TupleSerializer<int, int, long>(s_int, s_int, s_long).GetFullID().GetName());
        Assert.Equal("int", s_int.GetFullID().GetName());
    }

    /// <summary>
    /// Adds to the list it was given whenever an element is written, which changes that list in the
    /// middle of the walk.
    /// </summary>
    private class AddingSerializer(List<int> list) : TypeSerializer<int>("TestAdding")
    {
        public override void Serialize(byte version, int value, IContextSerialization context) => list.Add(value);

        public override int Deserialize(byte version, IContextDeserialization context) => 0;
    }

    [Fact]
    public void A_list_that_changes_while_it_is_written_fails()
    {
        List<int> list = [1];
        using var written = new ContextSerialization(null);
        // The list written and the list added to must be the same one. Without the exception, the
        // elements could differ from the count in front of them, or a loop following the growing
        // list would not end.
        Assert.Throws<InvalidOperationException>(() => written.WriteUsingSerializer(new ListSerializer<int>(new AddingSerializer(list)), list));
    }

    [Fact]
    public void A_message_larger_than_a_chunk_stays_in_order()
    {
        using var written = new ContextSerialization(null);
        // Makes 24,000 bytes of longs, a block of 2,400,000 bytes behind its count, and a short
        // text, so small writes stand on both sides of a large one.
        var floats = Enumerable.Range(0, 600_000).Select(i => (float)i).ToArray();
        for (int i = 0; i < 3000; i++) written.WriteLong(i);
        written.WriteArray(floats);
        written.WriteUsingSerializer(s_string, "end");

        // Another message takes it over, as plug-ins get structures behind the atoms they name.
        using var outer = new ContextSerialization(null);
        // Adds the content as GetList gives it, with no count in front: the comparison below needs
        // both messages to be equal byte for byte.
        outer.WriteBytes(written.GetList());
        Assert.Equal(written.ToArray(), outer.ToArray());

        var input = new ContextDeserialization(written.ToArray(), null);
        for (int i = 0; i < 3000; i++) Assert.Equal(i, input.ReadLong());
        Assert.Equal(floats, input.ReadArray<float>());
        // The text comes out right only if reading the block moved the position by its exact size.
        Assert.Equal("end", input.ReadUsingSerializer(s_string));
    }
}
