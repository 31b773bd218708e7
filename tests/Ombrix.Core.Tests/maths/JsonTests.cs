/*
 * Fixes the exact text the JSON writer produces, what the reader accepts, and how both fail. The
 * reader is lenient: it takes single quotes, semicolons between items, signs and points in odd
 * places, and text after the first value, and the last of two equal keys wins. Most reading tests
 * write the result out again and compare that text, so they depend on the writer as well. The
 * final test exchanges strings with System.Text.Json in both directions.
 */
using System.Text.Json;
using Ombrix.Maths.Serializers.JsonSerializer;

namespace Ombrix.Core.Tests;

public class JsonTests
{
    /// <summary>
    /// Arrays and tuples are written without blanks, lists and dictionaries with one after each
    /// comma and colon. Doubles keep 15 significant digits and floats 7, so 0.1 + 0.2 gives 0.3 and
    /// 16777216 becomes 1.677722E+07, which doesn't read back exactly. Negative zero loses its
    /// sign, and NaN is written bare although JSON has no such value.
    /// </summary>
    public static readonly TheoryData<object?, string> Written = new()
    {
        { null, "null" },
        { new int[] { 1, 2, 3 }, "[1,2,3]" },
        { new List<int> { 1, 2, 3 }, "[1, 2, 3]" },
        { new List<object?>(), "[]" },
        { new Dictionary<string, object?> { ["a"] = 1, ["b"] = new List<string> { "x", "y" } }, """{"a": 1, "b": ["x", "y"]}""" },
        { new Dictionary<int, bool> { [-5] = true }, """{"-5": true}""" },
        { new Dictionary<string, string?> { ["say \"a\""] = null }, """{"say \"a\"": null}""" },
        { (7, "x"), """[7,"x"]""" },
        { "\"'\\\t\v\u0001é", """
                             "\"'\\\t\u000B\u0001é"
                             """ },
        { new double[] { 1, 0.5, 0.1 + 0.2, 1e15, 0.00001, 0.0001, 123456789012345, -0.0, 1e100 }, "[1,0.5,0.3,1E+15,1E-05,0.0001,123456789012345,0,1E+100]" },
        { new float[] { 0.1f, 16777216, -2.5f, -0f }, "[0.1,1.677722E+07,-2.5,0]" },
        { new object?[] { (byte)200, (ushort)65535, short.MinValue, long.MinValue, double.NaN }, "[200,65535,-32768,-9223372036854775808,NaN]" },
    };

    [Theory, MemberData(nameof(Written))]
    public void Values_are_written_by_their_exact_type(object? value, string json) =>
        Assert.Equal(json, Serializer.Instance.SerializeToString(value));

    [Fact]
    public void A_type_without_a_writer_fails_wherever_it_stands()
    {
        // The values stand alone, as a dictionary, nested two deep and as an array. The runtime
        // lets an sbyte[] pass for a byte[] in a cast, so only a comparison of exact types refuses
        // the last one.
        foreach (object value in new object[] { 'c', new Dictionary<string, double>(), new List<object> { new object[] { 1u } }, new sbyte[1] })
            Assert.StartsWith("Not serializable type: System.", Assert.Throws<NotSupportedException>(() => Serializer.Instance.SerializeToString(value)).Message);
    }

    // What is read, written again: numbers are doubles now, and keys strings.
    [Theory]
    [InlineData("[1, 2.5, -3]", "[1, 2.5, -3]")]
    [InlineData(" { 'a' : \"it's\", '7':true ,'a':null}", """{"a": null, "7": true}""")]
    [InlineData("[1;2]", "[1, 2]")]
    [InlineData("[.5, +3, 5-, --5, 1.2.3, +, 5.]", "[0.5, 3, -5, 5, 1.23, 0, 5]")]
    [InlineData("[1e5, 1E-05, -2.5e+3, 0.1E1, 5-e1, 1e400]", "[100000, 1E-05, -2500, 1, -50, Infinity]")]
    [InlineData("[0.30000000000000004, 12345678901234567890123, 0.000000000000000000000000000001]", "[0.3, 1.23456789012346E+22, 1E-30]")]
    [InlineData("""["\u0041\u00e9\ud83e\uddea", "\'\/\b\f\n\r\t\\\"", "\u12", "a\qb"]""", """["Aé🧪", "'/\b\f\n\r\t\\\"", "u12", "aqb"]""")]
    [InlineData("null  and more", "null")]
    [InlineData("[[],{},[[ ]],{\"a\":{}}]", "[[], {}, [[]], {\"a\": {}}]")]
    public void Text_is_read(string json, string again) =>
        Assert.Equal(again, Serializer.Instance.SerializeToString(Serializer.Instance.DeserializeFromString<object>(json)));

    /// <summary>
    /// The number in brackets is an index counted from 0. For "[1 2]" it points at the closing
    /// bracket, not at the 2 that lacks a comma. A string without an end is reported where it
    /// opens, but a missing value at the end of the text.
    /// </summary>
    [Theory]
    [InlineData("[1 2]", "Syntax error: ] (4)")]
    [InlineData("[1,]", "Syntax error: ] (3)")]
    [InlineData("[1e,2]", "Syntax error: , (3)")]
    [InlineData("\uFEFF1", "Syntax error: \uFEFF (0)")]
    [InlineData("NaN", "Syntax error: N (0)")]
    [InlineData("[nulx]", "Json unknown token: nulx")]
    [InlineData("tru", "Json unknown token: t")]
    [InlineData(" ", "Json ends where a value must start (1)")]
    [InlineData("[1, 2", "Json ends where a value must start (5)")]
    [InlineData("{\"a", "Json string has no end (1)")]
    [InlineData("'a\\", "Json string has no end (0)")]
    public void Faulty_text_is_refused_and_the_place_told(string json, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => Serializer.Instance.DeserializeFromString<object>(json)).Message);

    [Fact]
    public void Another_kind_than_asked_for_fails()
    {
        // The text is read first and the result is then cast to the type asked for, so an object
        // can't stand in for a list. A key that is no string fails in the same way, while null
        // fits any reference type.
        Assert.Throws<InvalidCastException>(() => Serializer.Instance.DeserializeFromString<List<object?>>("{}"));
        Assert.Throws<InvalidCastException>(() => Serializer.Instance.DeserializeFromString<object>("{1: 2}"));
        Assert.Null(Serializer.Instance.DeserializeFromString<List<object?>>("null"));
    }

    [Fact]
    public void Nesting_without_end_is_refused_instead_of_ending_the_process()
    {
        // A stack overflow can't be caught in .NET and would end the whole process, so depth must
        // be limited for lists and objects alike. The 10 million brackets are never closed.
        Assert.Throws<FormatException>(() => Serializer.Instance.DeserializeFromString<object>(new string('[', 10_000_000)));
        Assert.Throws<FormatException>(() => Serializer.Instance.DeserializeFromString<object>(string.Concat(Enumerable.Repeat("{'':", 1_000_000))));
        var endless = new List<object?>();
        // The list contains itself, so the writer would recurse for ever without a limit of its
        // own.
        endless.Add(endless);
        Assert.Throws<InvalidOperationException>(() => Serializer.Instance.SerializeToString(endless));
    }

    [Fact]
    public void Other_readers_understand_every_string_we_write()
    {
        // Holds every character below 0xD800, where the surrogates begin; a lone surrogate is not
        // valid text. Control characters, quotes and the backslash are all among them, and the
        // string serves as key and value because both need escaping.
        string all = string.Concat(Enumerable.Range(0, 0xD800).Select(i => (char)i));
        using var read = JsonDocument.Parse(Serializer.Instance.SerializeToBytes(new Dictionary<string, object?> { [all] = all }));
        var property = read.RootElement.EnumerateObject().Single();
        Assert.Equal((all, all), (property.Name, property.Value.GetString()));
        Assert.Equal(all, Serializer.Instance.DeserializeFromString<string>(JsonSerializer.Serialize(all)));
    }
}
