/*
 * Lays out short strings with Typesetter.Set and checks the TextLayout that comes back: its lines,
 * characters, glyphs and bounds. The tests go through the Set helper, which starts from a style of
 * size 2 and a box of 2 by 2 units and lets a test swap in a changed style or another box. At that
 * size an em is 0.2 units, which is the 0.2f in the expected numbers. No world or graphics is set
 * up here.
 */
namespace Scenic.Tests;

public sealed class TextTests
{
    /// <summary>
    /// Runs from -1 to 1 on both axes, so text aligned to an edge or the centre is expected at -1,
    /// 0 or 1.
    /// </summary>
    private static readonly Rect s_box = new(-1, -1, 2, 2);

    private static TextLayout Set(string text, Func<TextStyle, TextStyle>? change = null, Rect? box = null)
    {
        var style = new TextStyle { Size = 2 };
        return Typesetter.Set(text, change == null ? style : change(style), box ?? s_box);
    }

    /// <summary>
    /// First and Last are both indexes into Characters and Last is included, hence the + 1. Each
    /// code is cast to one char, so this only suits text without surrogate pairs.
    /// </summary>
    private static string[] Lines(TextLayout layout) =>
        [.. layout.Lines.Select(line => string.Concat(Enumerable.Range(line.First, line.Last - line.First + 1).Select(i => (char)layout.Characters[i].Code)))];

    [Fact]
    public void An_em_is_a_tenth_of_a_unit_for_each_unit_of_size()
    {
        var m = Set("M").Characters[0];
        // Size 2 times a tenth of a unit makes an em of 0.2 units, so an advance of 0.833 em comes
        // to about 0.167.
        Assert.Equal(0.833f * 0.2f, m.Advance - m.Origin, 3);
        Assert.Equal(1.117f * 0.2f, m.Ascender - m.Descender, 2);
    }

    [Theory]
    [InlineData(HorizontalAlignment.Left, VerticalAlignment.Top, -1, 1)]
    [InlineData(HorizontalAlignment.Center, VerticalAlignment.Middle, 0, 0)]
    [InlineData(HorizontalAlignment.Right, VerticalAlignment.Bottom, 1, -1)]
    public void A_text_stands_where_it_is_aligned(HorizontalAlignment horizontal, VerticalAlignment vertical, float x, float y)
    {
        var bounds = Set("Atom\nand bond", style => style with { Horizontal = horizontal, Vertical = vertical }).Bounds;
        // The sign of x picks what is compared: the left edge for -1, the right edge for 1 and the
        // centre for 0. The next line does the same for y, where Top goes with 1 because y points
        // up.
        Assert.Equal(x, x < 0 ? bounds.X : x > 0 ? bounds.Max.X : bounds.Center.X, 3);
        Assert.Equal(y, y < 0 ? bounds.Y : y > 0 ? bounds.Max.Y : bounds.Center.Y, 3);
    }

    /// <summary>
    /// A bar marks where the next line is expected to start. The blank, hyphen or line break stays
    /// at the end of the line it closes, and a text that ends in a break gets an empty last line.
    /// </summary>
    [Theory]
    [InlineData("one two three four sevens", "one two three four |sevens")]
    [InlineData("one\ntwo\r\n", "one\n|two\r\n|")]
    [InlineData("Pneumonoultramicroscopic", "Pneumonoultramicro|scopic")]
    [InlineData("a b-cdefghijklmnopqrstuv wxyz", "a b-|cdefghijklmnopqrstuv |wxyz")]
    public void Long_lines_break_at_blanks_and_hyphens_else_anywhere(string text, string lines)
    {
        var broken = Lines(Set(text));
        // Breaking may not lose or add a character: the lines put together are the text again,
        // with its blanks, \r and \n.
        Assert.Equal(text, string.Concat(broken));
        Assert.Equal(lines.Split('|').Length, broken.Length);
        // For the one long word only the number of lines counts, so the exact letter at which it
        // is cut may differ from the row above.
        if (!text.StartsWith('P')) Assert.Equal(lines.Split('|'), broken);
        // \r\n is replaced before \n so that the pair becomes one blank and leaves no \r behind.
        Assert.Single(Set(text.Replace("\r\n", " ").Replace("\n", " "), style => style with { Wraps = false }).Lines);
    }

    [Fact]
    public void Automatic_size_is_the_largest_that_fits_the_box()
    {
        var layout = Set("Haemoglobin carries oxygen", style => style with { AutoSize = true });
        // The extra 0.001 leaves room for rounding in a box of 2.
        Assert.True(layout.Bounds.Width <= 2.001f && layout.Bounds.Height <= 2.001f);
        // Sets a fixed size 3 percent above the one that was found. The first line must then come
        // out differently, so the search may stop short of the limit by no more than that.
        var larger = Set("Haemoglobin carries oxygen", style => style with { Size = layout.FontSize * 1.03f });
        Assert.NotEqual(Lines(layout)[0], Lines(larger)[0]);                            // the longest word broke
        // A single letter would fit the box at a far larger size, so the result is MaxSize itself.
        Assert.Equal(3, Set("x", style => style with { AutoSize = true, MaxSize = 3 }).FontSize);
    }

    [Fact]
    public void What_does_not_fit_ends_in_an_ellipsis_and_says_so()
    {
        var layout = Set("A name that is far too long for its button", style => style with { Ellipsis = true, Wraps = false });
        Assert.True(layout.IsTruncated);
        // Cut characters stay in the list and are only marked as not visible, so indexes into
        // Characters still hold for a truncated text.
        Assert.True(layout.Characters[0].IsVisible);
        Assert.False(layout.Characters[^1].IsVisible);
        Assert.True(layout.Bounds.Width <= 2.001f);
        Assert.False(Set("Short", style => style with { Ellipsis = true }).IsTruncated);
        // Here the height cuts the text, not the width: a line is about 0.22 units high at this
        // size, so the second line no longer fits into 0.3.
        Assert.True(Set("one two three four five six seven eight", style => style with { Ellipsis = true }, new Rect(-1, 0, 2, 0.3f)).IsTruncated);
    }

    [Fact]
    public void Markup_colours_what_it_encloses_and_is_shown_when_switched_off()
    {
        const string text = "a<color=#FF0000>b</color>c<d>";
        var layout = Set(text, style => style with { HasMarkup = true });
        // The colour tags vanish from the characters, while <d>, which isn't a known tag, stays as
        // plain text.
        Assert.Equal("abc<d>", string.Concat(layout.Characters.Select(c => (char)c.Code)));
        // Index counts in the source text with its markup: one letter and the 15 characters of the
        // opening tag come before b.
        Assert.Equal(16, layout.Characters[1].Index);
        // A glyph outside the tags has null, not a default colour.
        Assert.Equal([null, new Color32(255, 0, 0), null], layout.Glyphs.Take(3).Select(glyph => glyph.Color));
        Assert.Equal(text.Length, Set(text).Characters.Count);
    }

    [Fact]
    public void A_character_that_the_font_lacks_comes_from_another_and_the_zero_width_blank_takes_no_room()
    {
        var layout = Set("α→\u200B");
        // Glyph 0 is what a font shows for a character it lacks, so no glyph may be 0.
        Assert.All(layout.Glyphs, glyph => Assert.NotEqual(0, glyph.Glyph));
        // Advance is the place where the next character starts, not a width, so equal values mean
        // that the character takes no room.
        Assert.Equal(layout.Characters[2].Origin, layout.Characters[2].Advance);
        Assert.Equal(layout.Characters[1].Advance, layout.Characters[2].Origin);
    }

    [Fact]
    public void Spacings_are_hundredths_of_an_em()
    {
        float Width(Func<TextStyle, TextStyle> change) => Set("a b", change).Bounds.Width;
        float plain = Width(style => style);
        // Spacing follows each of the three characters, the last included: 3 times 10 hundredths
        // of an em of 0.2 units adds 0.06 to the width.
        Assert.Equal(plain + 3 * 0.1f * 0.2f, Width(style => style with { CharacterSpacing = 10 }), 4);
        // Only the one blank is widened, by 0.02.
        Assert.Equal(plain + 0.1f * 0.2f, Width(style => style with { WordSpacing = 10 }), 4);
        float Height(Func<TextStyle, TextStyle> change) => Set("a\nb", change).Bounds.Height;
        // A line break also ends a paragraph, so both spacings apply between the two lines: 20 +
        // 30 hundredths of 0.2 units add 0.1 to the height.
        Assert.Equal(Height(style => style) + 0.5f * 0.2f, Height(style => style with { LineSpacing = 20, ParagraphSpacing = 30 }), 4);
    }
}
