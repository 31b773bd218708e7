/*
 * Checks the Utf8 reader, which walks over a byte buffer and moves its Position as it reads. Each
 * number test compares the value and then the place where reading stopped, because the next read
 * goes on from there. The last test chains word and line calls on one reader, so their order
 * matters.
 */
namespace Ombrix.Core.Tests;

public class Utf8Tests
{
    /// <summary>
    /// Leading blanks and line breaks are skipped and counted in the position. Without a number the
    /// result is 0 and the position stays put, as for "abc".
    /// </summary>
    [Theory]
    [InlineData("  -42x", -42, 5)]
    [InlineData("+7", 7, 2)]
    [InlineData("\n-2147483648", int.MinValue, 12)]
    [InlineData("abc", 0, 0)]
    public void An_int_ends_where_its_digits_end(string text, int expected, int end)
    {
        var reader = Over(text);
        Assert.Equal(expected, reader.Utf8ToInt());
        Assert.Equal(end, reader.Position);
    }

    /// <summary>
    /// The exponent of the last row is int.MinValue, which has no positive counterpart in an int;
    /// the result is still 0 and all 13 bytes are consumed.
    /// </summary>
    [Theory]
    [InlineData("1.5e2 ", 150f, 5)]
    [InlineData("-2.5E-1", -0.25f, 7)]
    [InlineData(".5", 0.5f, 2)]
    [InlineData("3.x", 3f, 2)]
    [InlineData("1e-2147483648", 0f, 13)]
    public void A_float_may_have_an_exponent(string text, float expected, int end)
    {
        var reader = Over(text);
        Assert.Equal(expected, reader.Utf8ToFloat());
        Assert.Equal(end, reader.Position);
    }

    [Fact]
    public void Words_stay_within_their_line_and_lines_within_the_text()
    {
        var reader = Over("  ab\tcd e\nf\ng\0h\ni");
        Assert.Equal("ab", reader.ReadWord());
        // Only two words are left on this line. Skipping five stops at the line break, so the next
        // read gives an empty word instead of "f".
        reader.SkipWord(5);
        Assert.Equal("", reader.ReadWord());
        reader.SkipLine();
        Assert.Equal("f", reader.ReadWord());
        // The zero byte at index 13 ends the text although more bytes follow, so skipping nine
        // lines halts there and a further read throws.
        reader.SkipLine(9);
        Assert.Equal(13, reader.Position);
        Assert.Equal("Utf8> end of buffer", Fails(reader));
    }

    /// <summary>
    /// Returns the message in place of the exception; if the read succeeds, the word comes back and
    /// the comparison fails.
    /// </summary>
    private static string Fails(Utf8 reader)
    {
        try
        {
            return reader.ReadWord();
        }
        catch (IO.InvalidDataException error)
        {
            return error.Message;
        }
    }

    private static Utf8 Over(string text) => new(System.Text.Encoding.UTF8.GetBytes(text));
}
