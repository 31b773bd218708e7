/*
 * Sets and draws texts that strain the glyph store or the layout. Write puts a text before the
 * camera; the tests then read a pixel with Middle or look at the renderer's Layout.
 */
namespace Scenic.Tests;

public sealed class TextDrawingTests : DrawingTest
{
    private static TextRenderer Write(string text, float size = 8) => new SceneObject("text").AddComponent<TextRenderer>(renderer =>
    {
        renderer.Transform.Position = new(0, 0, 2);
        (renderer.Text, renderer.Style) = (text, new TextStyle { Size = size });
    });

    [Fact]
    public void A_text_stays_when_others_bring_more_glyphs_than_there_was_room_for()
    {
        // A full block covers the middle, so a lost or overwritten glyph would show there.
        Write("█");
        Assert.Equal((Color32)Color.White, Middle());
        // These are 384 characters, U+0100 to U+027F, tiny and moved up so that they bring glyphs
        // without covering the middle.
        var others = Write(string.Concat(Enumerable.Range(0x100, 0x180).Select(code => (char)code)), 0.01f);
        others.Transform.Position = new(0, 0.9f, 2);
        Assert.Equal((Color32)Color.White, Middle());
        // The second reading covers the frame after the one in which the new glyphs came.
        Assert.Equal((Color32)Color.White, Middle());
    }

    [Theory]
    [InlineData("\0\u0001\u0007\u001B")]                         // control characters
    [InlineData("\uD83D")]                                       // half a character
    [InlineData("\u200D\uFEFF\u00AD\u2060")]                     // joiners and marks without a shape
    [InlineData("\u0301e\u0301\u0327")]                          // accents that come alone and pile up
    [InlineData("👩‍🔬🇩🇰")]                                       // several characters for one picture
    [InlineData("\u202Eabc\u202C שלום سلام")]                    // from right to left
    [InlineData("<color=#zz><color=></color></color>")]
    [InlineData("\t\t\n\r\n\u2028\u0085\v\f")]
    public void Odd_characters_are_set_and_drawn_without_complaint(string text)
    {
        var renderer = Write(text, 1);
        foreach (var style in (ReadOnlySpan<TextStyle>)[new(), new() { HasMarkup = true, AutoSize = true, IsUnderlined = true }, new() { Ellipsis = true, Wraps = false, IsBold = true }])
        {
            renderer.Style = style;
            // The step runs a frame with the new style before its layout is examined.
            World.Step();
            var characters = renderer.Layout.Characters;
            // Advance is a position like Origin, not a width, so it may equal Origin but not lie
            // before it.
            Assert.All(characters, character => Assert.True(float.IsFinite(character.Origin) && character.Advance >= character.Origin, $"{character}"));
            // First and Last are both inclusive: a line from 0 to 2 holds three characters. The
            // lines together have to account for as many characters as the layout has.
            Assert.Equal(characters.Count, renderer.Layout.Lines.Sum(line => line.Last - line.First + 1));
        }
    }

    [Fact]
    public void Control_characters_show_nothing_and_take_no_room()
    {
        TextLayout plain = Write("ab", 1).Layout, odd = Write("a\0\u0001\u001Bb", 1).Layout;
        Assert.Equal(plain.Bounds.Width, odd.Bounds.Width, 1e-5f);
        // Five characters go in, but only a and b leave a glyph.
        Assert.Equal(2, odd.Glyphs.Length);
    }
}
