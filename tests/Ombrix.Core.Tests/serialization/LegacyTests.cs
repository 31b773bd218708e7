/*
 * Reads hex buffers through LegacySerializer and compares the value or the exception with the
 * expected one. Elements of an object array carry their own type code, those of a typed list just
 * a version byte, and ints in an int array neither. Counts and text lengths are flexible integers.
 * The valid buffers sit in a table that ArrayOfAllCases also joins into one array of objects.
 */
using Ombrix.Core.Buffers;
using Ombrix.Core.Collections;
using Ombrix.Serialization.CrossSerializer;

namespace Ombrix.Core.Tests.Serialization;

/// <summary>Buffers as builds before the versioned format stored them: a type code, a version byte, then the value.</summary>
public class LegacyTests
{
    /// <summary>
    /// The number of cases becomes a single byte in ArrayOfAllCases, which works up to 100, as the
    /// bytes 65 and 66 announce longer integers. That method also strips AABB, so those digits may
    /// stand only for bytes to be ignored.
    /// </summary>
    private static readonly Dictionary<string, (string Bytes, object? Value)> s_cases = new()
    {
        ["null"] = ("87BD 00", null),
        ["int"] = ("0F82 00 FEFFFFFF", -2),
        ["int with garbage behind it"] = ("0F82 00 07000000 AABB", 7),
        ["text, one byte a character"] = ("B0AC 00 03 6162E9", "abé"),
        ["text, absent"] = ("B0AC 00 FF", null),
        ["text with a two-byte length"] = ("B0AC 00 65 0300 616263", "abc"),

        ["ints without version bytes"] = ("B145 00 02 01000000 02000000", new[] { 1, 2 }),
        ["booleans, any number but 0 being true"] = ("8B88 00 03 00 01 02", new[] { false, true, true }),
        ["texts, one absent"] = ("124C 00 02 00 01 61 00 FF", new[] { "a", null }),
        ["list of int"] = ("DEAB 00 02 00 01000000 00 02000000", new List<int> { 1, 2 }),
        ["list of byte arrays"] = ("A0D0 00 01 00 03 0A0B0C", new List<byte[]> { new byte[] { 10, 11, 12 } }),
        ["list of pairs"] = ("7878 00 01 00 00 03000000 00 04000000", new List<(int, int)> { (3, 4) }),
        ["hash set, one value twice"] = ("86E0 00 03 00 05000000 00 05000000 00 06000000", new HashSet<int> { 5, 6 }),
        ["hash set with a negative count"] = ("86E0 00 FF", new HashSet<int>()),
        ["dictionary, the later value of a key winning"] = ("62DC 00 02 00 01 61 00 01000000 00 01 61 00 02000000", new Dictionary<string, int> { ["a"] = 2 }),

        ["objects"] = ("C07B 00 03 87BD 00 0F82 00 07000000 69B3 00 01", new object?[] { null, 7, true }),
        ["pair with an absent half"] = ("1B01 00 0F82 00 07000000 87BD 00", (7, (object?)null)),
        ["reactive list"] = ("8E07 00 DEAB 00 01 00 09000000", new ReactiveList<int>([9])),
    };

    public static TheoryData<string> Cases => [.. s_cases.Keys];

    [Theory, MemberData(nameof(Cases))]
    public void Old_buffers_still_read(string name)
    {
        var (bytes, value) = s_cases[name];
        Assert.Equal(value, LegacySerializer.Deserialize<object>(Hex(bytes)));
    }

    /// <summary>A sound buffer with a value of each kind.</summary>
    internal static byte[] ArrayOfAllCases() => Hex($"C07B 00 {s_cases.Count:X2}" + string.Concat(s_cases.Values.Select(c => c.Bytes.Replace("AABB", ""))));

    [Fact]
    public void Recyclable_bytes_come_from_the_pool_with_their_size()
    {
        var bytes = LegacySerializer.Deserialize<RecyclableArray<byte>>(Hex("3A62 00 02 6749 00 0A 6749 00 0B"))!;
        // A pooled array can be longer than its content, so only the first Size items are
        // compared.
        Assert.Equal([10, 11], bytes.GetArray()[..bytes.Size]);
    }

    /// <summary>
    /// A List&lt;int&gt; is asked for throughout, and the exception must be of the exact type. FF
    /// is a count of -1, refused for a list although the hash set above reads it as empty. In the
    /// B145 row three ints need 12 bytes and 8 follow.
    /// </summary>
    [Theory]
    [InlineData("", typeof(IO.EndOfStreamException))]
    [InlineData("0F82", typeof(IO.EndOfStreamException))]
    [InlineData("3412 00", typeof(NotSupportedException))]                     // an unknown type
    [InlineData("0F82 00 07000000", typeof(InvalidCastException))]             // not the list that was asked for
    [InlineData("DEAB 00 67", typeof(FormatException))]                        // no count starts with this byte
    [InlineData("DEAB 00 FF", typeof(ArgumentOutOfRangeException))]
    [InlineData("DEAB 00 66 FFFFFF7F 00000000000000000000", typeof(IO.EndOfStreamException))]
    [InlineData("B145 00 03 0000000000000000", typeof(IO.EndOfStreamException))]
    [InlineData("1B01 00 87BD 00 87BD 00", typeof(InvalidCastException))]      // an int that is absent
    public void Damaged_buffers_fail(string bytes, Type failure) =>
        Assert.Throws(failure, () => LegacySerializer.Deserialize<List<int>>(Hex(bytes)));

    [Fact]
    public void Nesting_without_end_fails_instead_of_overflowing_the_stack()
    {
        // Arrays of one object each, as deep as the buffer goes.
        var nested = string.Concat(Enumerable.Repeat("C07B0001", 1_000_000));
        // Four bytes open one level, so a million levels wait in the buffer and the stack gives
        // out before the input ends.
        Assert.Throws<InsufficientExecutionStackException>(() => LegacySerializer.Deserialize<object[]>(Hex(nested)));
    }

    /// <summary>
    /// Values from -100 to 100 are the byte itself: 9C is 156 - 256 = -100. 65 says that two bytes
    /// follow and 66 that four do, low byte first, so 0080 is 0x8000, or -32768 as a signed short.
    /// </summary>
    [Theory]
    [InlineData("00", 0)]
    [InlineData("64", 100)]
    [InlineData("9C", -100)]
    [InlineData("650080", -32768)]
    [InlineData("66FFFFFF7F", int.MaxValue)]
    public void Flexible_integers_take_one_three_or_five_bytes(string bytes, int value) =>
        Assert.Equal(value, new Legacy.ContextDeserialization(Hex(bytes), new LegacyTypes()).ReadFlexibleInteger());

    private static byte[] Hex(string bytes) => Convert.FromHexString(bytes.Replace(" ", ""));
}
