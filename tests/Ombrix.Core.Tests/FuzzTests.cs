/*
 * Feeds damaged input to four readers: the message serializer, the reader of the older format, the
 * JSON serializer and the decompressor. A test first makes a sound sample, then changes it at
 * random, with Damage for bytes or by swapping characters for JSON, and hands the result to
 * Survives. Survives lets the expected exceptions pass and limits the memory allocated. The inputs
 * come from one seeded generator, so the order and number of draws decide what gets tested.
 */
using System.Text;
using Ombrix.Core.Buffers;
using Ombrix.Core.Collections;
using Ombrix.Core.Tests.Serialization;
using Ombrix.Maths;
using Ombrix.Serialization.CrossSerializer;
using Ombrix.Serialization.CrossSerializer.TypeSerializers;
using static Ombrix.Serialization.CrossSerializer.TypeSerializerBase;

namespace Ombrix.Core.Tests;

/// <summary>
/// Thousands of damaged inputs, the same ones in every run. Reading each ends soon, in a value or in an exception that says
/// what is wrong, and takes no more memory than the input's length accounts for.
/// </summary>
public class FuzzTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so a test starts from this seed whatever ran
    /// before it. An extra draw shifts the inputs that come after it.
    /// </summary>
    private readonly System.Random _random = new(1);

    [Fact]
    public void Messages()
    {
        var text = Create<StringSerializer>();
        var messages = new Serializer();
        // The sample nests lists, tuples, dictionaries, arrays and pooled collections, so damage
        // can hit the lengths and keys of many serializers.
        messages.AddSerializer(1, ListOf(Triple(
            new DictionarySerializer<string, Vector3[]>(text, new ArraySerializer<Vector3>(Create<Vector3Serializer>())),
            new ReactiveIndexedDictionarySerializer<int, string>(Create<IntSerializer>(), text),
            new ListPooledSerializer<RecyclableArray<short>>(new RecyclableArraySerializer<short>(Create<ShortSerializer>())))));

        var arrays = ListPool<RecyclableArray<short>>.Shared.Rent(2);
        for (int i = 0; i < 2; i++) arrays.Add(RecyclableArrayPool<short>.Shared.Rent(5));
        var value = (new Dictionary<string, Vector3[]> { ["a"] = [Vector3.One], ["b"] = new Vector3[3] },
            new ReactiveIndexedDictionary<int, string> { [1] = "one", [2] = "two" }, arrays);
        byte[] sound = messages.SerializeCurrentVersion(1, new[] { value }.ToList())!;

        static ListSerializer<T> ListOf<T>(TypeSerializer<T> item) => new(item);
        static TupleSerializer<A, B, C> Triple<A, B, C>(TypeSerializer<A> a, TypeSerializer<B> b, TypeSerializer<C> c) => new(a, b, c);

        for (int i = 0; i < 20_000; i++) Survives(Damage(sound), data => messages.DeserializeCurrentVersion<object>(data));
    }

    [Fact]
    public void Buffers_of_the_older_format()
    {
        byte[] sound = LegacyTests.ArrayOfAllCases();
        // Shows that the undamaged sample can be read; otherwise the loop could pass on refusals
        // alone.
        Assert.NotEmpty(LegacySerializer.Deserialize<object?[]>(sound)!);
        for (int i = 0; i < 20_000; i++) Survives(Damage(sound), data => LegacySerializer.Deserialize<object>(data));
    }

    [Fact]
    public void Json()
    {
        const string Sound = """{"a": [1, -2.5e-3, "é\n\u00e9\"", true], 'b': {"c": null, "d": [[], {}, false, .5]}}""";
        // Mostly characters with a meaning in JSON, so that a swap tends to break the structure
        // and not just the content of a string.
        const string Units = "[]{}:,'\"\\ 0e-.tfnu";
        var json = Maths.Serializers.JsonSerializer.Serializer.Instance;
        for (int i = 0; i < 20_000; i++)
        {
            var text = new StringBuilder(Sound);
            for (int hits = _random.Next(1, 5); hits > 0; hits--) text[_random.Next(text.Length)] = Units[_random.Next(Units.Length)];
            // Half of the texts are cut at a random place, which may be 0 and so leave an empty
            // input.
            Survives(Encoding.UTF8.GetBytes(text.ToString(0, _random.Next(2) == 0 ? text.Length : _random.Next(text.Length))), data =>
            {
                // What was understood is written and understood again.
                string written = json.SerializeToString(json.DeserializeFromBytes<object>(data));
                // Text with Infinity in it is not read back; for the rest, a second round must
                // give the same text.
                if (!written.Contains("Infinity")) Assert.Equal(written, json.SerializeToString(json.DeserializeFromString<object>(written)));
            });
        }
    }

    [Fact]
    public void Compressed_blocks()
    {
        const int Limit = 10_000;
        foreach (var method in Enum.GetValues<Compression.Type>())
        {
            // The bytes are small, from 0 to 12, with every seventh one 0, so that there is
            // something to compress.
            byte[] sound = Compression.Compress([.. Enumerable.Range(0, 500).Select(i => (byte)(i % 7 * _random.Next(3)))], method)!;
            // A null result counts as length 0. A result longer than Limit fails the test, because
            // Survives doesn't catch the assertion's exception.
            for (int i = 0; i < 500; i++) Survives(Damage(sound), data => Assert.InRange(Compression.Decompress(data, method, Limit)?.Length ?? 0, 0, Limit));
        }
    }

    private byte[] Damage(byte[] sound)
    {
        // One input in four is cut, to at least one byte. The range makes a copy, so the sound
        // sample stays whole for the next round.
        byte[] damaged = sound[..(_random.Next(4) == 0 ? _random.Next(1, sound.Length) : sound.Length)];
        // One to four places are overwritten. The values 0, 0x7F and 0xFF come up more often than
        // others, since the ends of a byte's range make extreme lengths and numbers.
        for (int hits = _random.Next(1, 5); hits > 0; hits--)
            damaged[_random.Next(damaged.Length)] = _random.Next(4) switch { 0 => 0, 1 => 0x7F, 2 => 0xFF, _ => (byte)_random.Next(256) };
        return damaged;
    }

    private static void Survives(byte[] data, Action<byte[]> read)
    {
        // Counts all that this thread allocates, even what is collected again, but not the work of
        // other threads.
        long before = GC.GetAllocatedBytesForCurrentThread();
        try
        {
            read(data);
        }
        catch (Exception error) when (error is IO.EndOfStreamException or IO.InvalidDataException or FormatException or InvalidCastException
            or NotSupportedException or ArgumentException or KeyNotFoundException) { }
        // An input of 1,000 bytes may cost 300,000. Exceptions outside the list above, such as a
        // NullReferenceException or an IndexOutOfRangeException, never get here and fail the test.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 200_000 + 100 * data.Length);
    }
}
