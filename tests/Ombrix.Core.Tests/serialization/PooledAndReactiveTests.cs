/*
 * Covers the serializers of pooled, reactive and indexed collections: their bytes, what they read
 * back and who owns a pooled value afterwards. Writing a pooled list takes it and its arrays from
 * the caller. The reactive types share the layout of plain lists and dictionaries, and the indexed
 * dictionary can append its order after the entries, in a form chosen by the version.
 */
using Ombrix.Core.Buffers;
using Ombrix.Core.Collections;
using Ombrix.Serialization.CrossSerializer;
using Ombrix.Serialization.CrossSerializer.TypeSerializers;
using static Ombrix.Serialization.CrossSerializer.TypeSerializerBase;

namespace Ombrix.Core.Tests.Serialization;

public class PooledAndReactiveTests
{
    private static readonly IntSerializer s_int = Create<IntSerializer>();
    private static readonly StringSerializer s_string = Create<StringSerializer>();

    [Fact]
    public void Writing_a_pooled_list_of_arrays_gives_all_of_it_back()
    {
        var serializer = new ListPooledSerializer<RecyclableArray<byte>>(new RecyclableArraySerializer<byte>(Create<ByteSerializer>()));
        var array = RecyclableArrayPool<byte>.Shared.Rent(3);
        new byte[] { 10, 11, 12 }.CopyTo(array.GetArray(), 0);
        var list = ListPool<RecyclableArray<byte>>.Shared.Rent(1);
        list.Add(array);

        using var written = new ContextSerialization(null);
        written.WriteUsingSerializer(serializer, list);
        Assert.Equal("01000000" + "03000000" + "0A0B0C", Convert.ToHexString(written.ToArray()));
        // Writing has given up the list and the array, so the caller must not use them again: the
        // list is emptied and the array's size is 0.
        Assert.Empty(list);
        Assert.Equal(0, array.Size);

        var read = new ContextDeserialization(written.ToArray(), null).ReadUsingSerializer(serializer);
        Assert.Equal([10, 11, 12], read.Single().GetArray()[..read.Single().Size]);
    }

    [Fact]
    public void Reactive_lists_and_dictionaries_are_sent_as_plain_ones()
    {
        using var written = new ContextSerialization(null);
        written.WriteUsingSerializer(new ReactiveListSerializer<int>(s_int), new ReactiveList<int>([7, 9]));
        written.WriteUsingSerializer(new ReactiveDictionarySerializer<int, int>(s_int, s_int), new ReactiveDictionary<int, int> { [1] = 2 });
        var input = new ContextDeserialization(written.ToArray(), null);
        // Plain serializers can read this, in the order of writing, since no type or change count
        // stands between the values.
        Assert.Equal([7, 9], input.ReadUsingSerializer(new ListSerializer<int>(s_int)));
        Assert.Equal(new() { [1] = 2 }, input.ReadUsingSerializer(new DictionarySerializer<int, int>(s_int, s_int)));
    }

    /// <summary>
    /// Version 0 leaves the order out, so a comes before b as in the entries. Version 1 repeats the
    /// values, 0100000062 being the length 1 and "b". Version 2 names their keys, 2 and then 1, and
    /// 255 still gets that form.
    /// </summary>
    [Theory]
    [InlineData(0, "", "a b")]                                      // the order is that of the entries
    [InlineData(1, "02000000 0100000062 0100000061", "b a")]        // the values
    [InlineData(2, "02000000 02000000 01000000", "b a")]            // their keys
    [InlineData(255, "02000000 02000000 01000000", "b a")]
    public void An_indexed_dictionary_keeps_its_order_in_the_form_of_its_version(byte version, string order, string readBack)
    {
        var serializer = new ReactiveIndexedDictionarySerializer<int, string>(s_int, s_string);
        var value = new ReactiveIndexedDictionary<int, string>(new() { [1] = "a", [2] = "b" }, ["b", "a"]);
        using var written = new ContextSerialization(null);
        // Called directly, so the version is the one given here and not one from a table. Reading
        // needs the same version, which the bytes don't tell.
        serializer.Serialize(version, value, written);
        Assert.Equal("02000000" + "010000000100000061" + "020000000100000062" + order.Replace(" ", ""), Convert.ToHexString(written.ToArray()));

        var read = serializer.Deserialize(version, new ContextDeserialization(written.ToArray(), null));
        Assert.Equal(readBack, string.Join(" ", read.GetInternalList()));
        Assert.Equal("b", read[2]);
    }
}
