/*
 * Feeds the deserializer bytes whose counts and lengths promise more than follows, and checks the
 * exception, the memory used and the position left behind. Each named case pairs hex text with the
 * read that must fail on it. NestSerializer handles its own elements, so arrays can open inside
 * arrays until the stack runs short, in reading and in writing.
 */
using Ombrix.Serialization.CrossSerializer;
using Ombrix.Serialization.CrossSerializer.TypeSerializers;
using static Ombrix.Serialization.CrossSerializer.TypeSerializerBase;

namespace Ombrix.Core.Tests.Serialization;

/// <summary>Damaged or malicious bytes end in an exception: never in a crash or in an allocation that the input can't fill.</summary>
public class HostileInputTests
{
    private static readonly IntSerializer s_int = Create<IntSerializer>();
    private static readonly StringSerializer s_string = Create<StringSerializer>();

    /// <summary>
    /// Numbers are little-endian, so 00000040 is 0x40000000 elements: times 4 bytes that is 2^32,
    /// which wraps to 0 in 32 bits and would slip past a check of the product. 00600000 is 24,576,
    /// a count that 100,000 bytes could just hold, but that many 8-byte references take 196,608
    /// bytes, so arrays made in full would pass the test's limit at the sixth level.
    /// </summary>
    private static readonly Dictionary<string, (string Bytes, Action<ContextDeserialization> Read)> s_cases = new()
    {
        ["a number cut short"] = ("010203", input => input.ReadInt()),
        ["a text longer than the input"] = ("FFFFFFFF 61", input => input.ReadUsingSerializer(s_string)),
        ["a block whose size overflows"] = ("00000040 0000000000000000", input => input.ReadArray<int>()),
        ["a list that the input can't hold"] = ("FFFFFF7F 00000000000000000000", input => input.ReadUsingSerializer(new ListSerializer<int>(s_int))),
        ["an array of texts that the input can't hold"] = ("FFFFFFFF 00000000", input => input.ReadUsingSerializer(new ArraySerializer<string>(s_string))),
        ["an array that ends inside an element"] = ("02000000 01000000 02", input => input.ReadUsingSerializer(new ArraySerializer<int>(s_int))),
        ["arrays in arrays, each as long as all of the input"] = (string.Concat(Enumerable.Repeat("00600000", 25_000)), input => input.ReadUsingSerializer(new NestSerializer())),
        ["a dictionary that the input can't hold"] = ("FFFFFF7F 00000000000000000000", input => input.ReadUsingSerializer(new DictionarySerializer<int, int>(s_int, s_int))),
    };

    public static TheoryData<string> Cases => [.. s_cases.Keys];

    [Theory, MemberData(nameof(Cases))]
    public void Reading_past_the_end_fails(string name)
    {
        var (bytes, read) = s_cases[name];
        var input = new ContextDeserialization(Convert.FromHexString(bytes.Replace(" ", "")), null);
        // Taken after the hex is decoded, so that decoding doesn't count. The limit below is 1
        // MiB.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<IO.EndOfStreamException>(() => read(input));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
    }

    [Fact]
    public void A_failed_read_leaves_the_bytes_to_the_next()
    {
        var input = new ContextDeserialization([1, 2, 3], null);
        Assert.Throws<IO.EndOfStreamException>(() => input.ReadInt());
        // The failed ReadInt consumed nothing: the first byte is still next.
        Assert.Equal(1, input.ReadByte());
    }

    [Fact]
    public void A_dictionary_with_one_key_twice_fails()
    {
        // Two entries, 1 to 2 and 1 to 3: the repeated key is refused, not overwritten.
        var input = new ContextDeserialization(Convert.FromHexString("02000000" + "0100000002000000" + "0100000003000000"), null);
        Assert.Throws<ArgumentException>(() => input.ReadUsingSerializer(new DictionarySerializer<int, int>(s_int, s_int)));
    }

    private class Nest
    {
        public Nest[] Inner = [];
    }

    private class NestSerializer : TypeSerializer<Nest>
    {
        private readonly ArraySerializer<Nest> _inner;

        public NestSerializer() : base("TestNest") => _inner = new(this);

        public override void Serialize(byte version, Nest value, IContextSerialization context) => context.WriteUsingSerializer(_inner, value.Inner);

        public override Nest Deserialize(byte version, IContextDeserialization context) => new() { Inner = context.ReadUsingSerializer(_inner) };
    }

    [Fact]
    public void Nesting_without_end_fails_instead_of_overflowing_the_stack()
    {
        var onlyOpenings = new byte[40_000_000];
        // Makes ten million counts of 1. The stack runs short long before the bytes do, and a real
        // overflow would end the process with no exception to catch.
        for (int i = 0; i < onlyOpenings.Length; i += 4) onlyOpenings[i] = 1;
        var input = new ContextDeserialization(onlyOpenings, null);
        Assert.Throws<InsufficientExecutionStackException>(() => input.ReadUsingSerializer(new NestSerializer()));

        var nest = new Nest();
        // Built from the inside out in a loop, so that only the writer recurses.
        for (int i = 0; i < 1_000_000; i++) nest = new() { Inner = [nest] };
        using var output = new ContextSerialization(null);
        Assert.Throws<InsufficientExecutionStackException>(() => output.WriteUsingSerializer(new NestSerializer(), nest));
    }
}
