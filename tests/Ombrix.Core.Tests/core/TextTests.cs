/*
 * Pins down how loosely written text becomes numbers, truth values and colours, and how numbers
 * are laid out in fixed columns. The parsers don't throw on the bad input tried here: they return
 * zero, NaN, false or a fallback colour, and integers too large for their type stop at its limit.
 * The writers extend a StringBuilder and return it, so calls can be chained. Escaping, splitting,
 * unique names, natural sorting and exact float reading are checked as well.
 */
using System.Text;

namespace Ombrix.Core.Tests;

public class TextTests
{
    /// <summary>
    /// Blanks and a sign may come first, and reading ends at the first character that is no digit,
    /// so "12ab34" gives 12. Text without digits and null give 0. Leading zeros must not count
    /// towards the overflow check, as the 13-character "0000000000042" shows.
    /// </summary>
    [Theory]
    [InlineData("  -42abc", -42)]
    [InlineData("+7", 7)]
    [InlineData("-", 0)]
    [InlineData("12ab34", 12)]
    [InlineData(null, 0)]
    [InlineData("0000000000042", 42)]
    [InlineData("2147483648", int.MaxValue)]                    // atom serials and other people's ids do get this long
    [InlineData("-99999999999999999999999", int.MinValue)]
    public void Ints_are_read_out_of_any_text(string? text, int expected) => Assert.Equal(expected, text.FastParseInt());

    /// <summary>
    /// The 19-digit values would lose their last digits if they went through a double. Words ahead
    /// of the number are passed over, as in "id 1234567890123456789".
    /// </summary>
    [Theory]
    [InlineData("9223372036854775807", long.MaxValue)]
    [InlineData("-9223372036854775808x", long.MinValue)]
    [InlineData("9223372036854775808", long.MaxValue)]
    [InlineData("id 1234567890123456789", 1234567890123456789)]
    public void Longs_keep_every_digit(string text, long expected) => Assert.Equal(expected, text.FastParseLong());

    [Theory]
    [InlineData("  3.25 ", 3.25f)]
    [InlineData("-.5", -.5f)]
    [InlineData("7.", 7f)]
    [InlineData("1e5", 100000f)]
    [InlineData("1.5E-3", 0.0015f)]
    [InlineData("2e+2", 200f)]
    [InlineData("abc", float.NaN)]
    [InlineData("-", float.NaN)]
    [InlineData("", float.NaN)]
    [InlineData("12345678901.5", 12345678901.5f)]
    [InlineData("0.12345678901234567890123", 0.12345679f)]
    [InlineData("0.000000000000000000012", 1.2e-20f)]
    [InlineData("0e99", 0f)]
    [InlineData("1e99", float.PositiveInfinity)]
    [InlineData("1e-4000000000", 0f)]
    public void Floats_are_read_out_of_any_text(string text, float expected)
    {
        // The failable form reports text without a number as NaN, and the plain one turns that
        // into 0. "0e99" must stay 0, where multiplying by an infinite power of ten would give
        // NaN, and the exponent in "1e-4000000000" doesn't even fit an int.
        Assert.Equal(expected, text.FastParseFloatFailable());
        Assert.Equal(float.IsNaN(expected) ? 0 : expected, text.FastParseFloat());
    }

    [Fact]
    public void A_column_past_the_lines_end_reads_as_nothing()
    {
        const string line = "ATOM    123";
        // The line has 11 characters, so 20 from index 6 run past its end and the rest is used. A
        // start at 30 lies wholly outside and yields 0 or an empty string.
        Assert.Equal(123, line.FastParseInt(6, 20));
        Assert.Equal(0, line.FastParseFloat(30, 8));
        Assert.Equal("", line.SafeSubstringTrim(30, 8));
        Assert.Equal("ATOM", line.SafeSubstringTrim(0, 6));
        Assert.Equal("ABC", "\t ABC  ".SafeSubstringTrim(0, 100));
    }

    /// <summary>
    /// The word is matched in any case, and otherwise a number other than zero means true. "yes" is
    /// neither, so it is false.
    /// </summary>
    [Theory]
    [InlineData("TRUE", true)]
    [InlineData("2", true)]
    [InlineData("0", false)]
    [InlineData("yes", false)]
    [InlineData(null, false)]
    public void Bools_are_words_or_numbers(string? text, bool expected) => Assert.Equal(expected, text.ToBool());

    /// <summary>
    /// Two forms are accepted: eight or six hexadecimal digits with an optional #, or a list parted
    /// by commas or blanks. In these rows whole numbers count from 0 to 255, while numbers with a
    /// decimal point are fractions held between 0 and 1, so 2.5 becomes 1. The fallbacks differ:
    /// "#FFF" and ",1,1" give black, but a word or null gives clear.
    /// </summary>
    public static TheoryData<string?, Color> Colors => new()
    {
        { "#FF000080", new(1, 0, 0, 128 / 255f) },
        { "00FF00", new(0, 1, 0) },
        { "255,128,0", new(1, 128 / 255f, 0) },
        { "51,0,0", new(0.2f, 0, 0) },                          // six characters, yet no hexadecimal number
        { "0.5 0.5 0.5 0.5", new(0.5f, 0.5f, 0.5f, 0.5f) },
        { "1.0, 2.5, -1.0,", new(1, 1, 0) },
        { "#FFF", Color.Black },
        { ",1,1", Color.Black },
        { "green", Color.Clear },
        { null, Color.Clear },
    };

    [Theory]
    [MemberData(nameof(Colors))]
    public void Colours_are_hexadecimal_or_lists(string? text, Color expected) => Assert.Equal(expected, text.ToColor());

    /// <summary>
    /// Rounding may carry into the whole part, as 12.9996 becomes 13.000, and a small negative
    /// value keeps its sign as -0.000. With no decimals the fraction is cut off, so -7.9 gives -7.
    /// A text wider than 8, such as -12345.678, is written in full and pushes the column out.
    /// </summary>
    [Theory]
    [InlineData(12.3456f, 3, "  12.346")]
    [InlineData(12.9996f, 3, "  13.000")]
    [InlineData(-0.5f, 3, "  -0.500")]
    [InlineData(-0.0001f, 3, "  -0.000")]
    [InlineData(0.05f, 3, "   0.050")]
    [InlineData(0.125f, 2, "    0.12")]
    [InlineData(-7.9f, 0, "      -7")]
    [InlineData(-12345.678f, 3, "-12345.678")]
    [InlineData(float.NaN, 3, "     NaN")]
    public void Floats_fill_their_column(float value, int decimals, string expected) =>
        Assert.Equal(expected, new StringBuilder().AppendPadLeftFloat(8, value, decimals).ToString());

    [Fact]
    public void Columns_are_padded_and_never_cut()
    {
        // 123456 needs six places in a column of five and GLYX four in one of three; both stay
        // whole, so the columns after them shift.
        var line = new StringBuilder().AppendPadLeftInt(5, -42).AppendPadLeftInt(5, 123456).AppendPadRight(4, "CA").AppendPadLeft(3, "GLYX");
        Assert.Equal("  -42123456CA  GLYX", line.ToString());
    }

    [Fact]
    public void Texts_are_escaped_split_and_made_unique()
    {
        Assert.Equal("""a\"b\\c\/\n""", "a\"b\\c/\n".Escape());
        Assert.Equal(["a", "b"], "a  b".Split(" ", allowEmpty: false));
        // After one split the rest is left as it is, including the second blank.
        Assert.Equal(["a", " b c"], "a  b c".Split(" ", allowEmpty: true, maxSplits: 1));
        // A number is appended even though the bare name is free in the set, and counting begins
        // at 0, which is taken here.
        Assert.Equal("Button:1", "Button".ToUnique(new HashSet<string> { "Button:0" }));
        // Only the ASCII letters are lowered; É stays a capital.
        Assert.Equal("É-ca2+", "É-CA2+".FastToLower());
    }

    [Fact]
    public void Numbers_within_texts_are_ordered_by_value()
    {
        // Runs of digits compare as numbers and letters without regard to case, so "2 x" precedes
        // "10". The last two numbers exceed a long, so they can't be ordered by parsing them into
        // one.
        string[] sorted = ["", "2 x", "10", "frame", "Frame 2", "frame 2b", "frame 10", "frame 99999999999999999999", "frame 100000000000000000000"];
        Assert.Equal(sorted, sorted.Reverse().Order(NaturalComparer.Instance));
    }

    /// <summary>
    /// Bits are compared because -0 and 0 are equal as floats. 16777217 is 2^24 + 1, which a float
    /// can't hold, so it must round exactly as float.Parse does.
    /// </summary>
    [Theory]
    [InlineData("0.1")]
    [InlineData("-0")]
    [InlineData(".1234567")]
    [InlineData("16777217")]
    [InlineData("1,000.5")]
    [InlineData("2e-3")]
    public void Settings_read_the_float_nearest_to_the_text(string text) =>
        Assert.Equal(BitConverter.SingleToInt32Bits(float.Parse(text, System.Globalization.CultureInfo.InvariantCulture)), BitConverter.SingleToInt32Bits(text.ToFloat()));
}
