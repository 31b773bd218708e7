/*
 * Turns a text into a TextLayout in three steps that share the fields of one Typesetter. The
 * constructor reads the characters and shapes them into glyphs and advances in ems, which hold for
 * any size; Break then fills _lines for one size, and Place turns lines and glyphs into positions.
 * Place uses the lines that Break left last, so Break has to run with the final size just before
 * it. Height grows upwards, and the main typeface's measures set the lines even where a substitute
 * supplies glyphs.
 */
namespace Scenic;

/// <summary>Sets a text: shapes it once in ems, then breaks it into lines and places them for any size.</summary>
internal sealed class Typesetter
{
    /// <summary>An em in the text's own space, for each unit of font size.</summary>
    public const float EmPerSize = 0.1f;

    private const float Hundredth = 0.01f;
    private const int Tab = 4;

    /// <summary>
    /// Positions in this list are the common index: _advances, the lines' First and End, and each
    /// glyph's Character refer to it.
    /// </summary>
    private readonly List<Markup.Marked> _characters = [];
    private readonly List<ShapedGlyph> _glyphs = [];
    private readonly List<Line> _lines = [];
    private readonly TextStyle _style;
    private readonly Typeface _typeface;
    private readonly float[] _advances;                       // in ems
    private readonly Rect _box;
    private readonly float _unit;

    /// <summary>
    /// End is exclusive and takes in trailing blanks and the line break, but Width, in ems, stops
    /// at the last character that isn't blank.
    /// </summary>
    private record struct Line(int First, int End, float Width, bool EndsParagraph);

    private Typesetter(string text, in TextStyle style, Rect box, float unit)
    {
        _style = style;
        _box = box;
        _unit = unit;
        _typeface = style.Font.Style(style.IsBold, style.IsItalic);
        Markup.Read(text, style.HasMarkup, _characters);
        _advances = new float[_characters.Count];
        Shape();
    }

    /// <summary>Sets a text into a box of its own space. A box without width wraps nothing; its place still counts.</summary>
    /// <param name="text">Line feeds begin new lines.</param>
    /// <param name="unit">An em for each unit of font size.</param>
    public static TextLayout Set(string text, in TextStyle style, Rect box, float unit = EmPerSize)
    {
        var setter = new Typesetter(text, style, box, unit);
        float size = style.AutoSize ? setter.LargestFit() : style.Size;
        // Needed after LargestFit too, whose last try may have been a size that didn't fit.
        setter.Break(size);
        return setter.Place(size);
    }

    private static bool IsBreak(int code) => code is '\n' or '\r' or 0x2028 or 0x2029;

    /// <summary>
    /// The no-break space is blank like a space, but MayBreakAfter doesn't list it, so no line
    /// breaks there.
    /// </summary>
    private static bool IsBlank(int code) => code is ' ' or 0xA0 || HasNoGlyph(code);

    // Line ends, control characters and the zero-width blank have no glyph in many fonts, and need none.
    private static bool HasNoGlyph(int code) => code is < ' ' or (>= 0x7F and < 0xA0) or 0x200B || IsBreak(code);

    /// <summary>
    /// Cuts the text into runs that one typeface can serve, ending them at characters without a
    /// glyph. The start of a run goes along as its first cluster, so the glyphs come back with
    /// positions in the whole text.
    /// </summary>
    private void Shape()
    {
        Span<int> codes = new int[_characters.Count];
        for (int i = 0; i < codes.Length; i++) codes[i] = _characters[i].Code;
        for (int first = 0; first < codes.Length;)
        {
            if (HasNoGlyph(codes[first]))
            {
                // A fixed advance of 4 * 0.278 = 1.112 ems, wherever in the line the tab stands.
                if (codes[first] == '\t') _advances[first] = Tab * 0.278f;
                first++;
                continue;
            }
            var typeface = _typeface.For(codes[first]);
            int end = first + 1;
            while (end < codes.Length && !HasNoGlyph(codes[end]) && _typeface.For(codes[end]) == typeface) end++;
            typeface.Shape(codes[first..end], first, _glyphs);
            first = end;
        }
        // Adds up, because several glyphs can belong to one character, and a character may get
        // none.
        foreach (var glyph in _glyphs) _advances[glyph.Character] += glyph.Advance;
        for (int i = 0; i < codes.Length; i++)
        {
            if (codes[i] != '\t' && HasNoGlyph(codes[i])) continue;
            _advances[i] += _style.CharacterSpacing * Hundredth;
            if (codes[i] == ' ') _advances[i] += _style.WordSpacing * Hundredth;
        }
    }

    private float LineHeight => _typeface.LineHeight + _style.LineSpacing * Hundredth;

    /// <summary>Breaks the text for a size, and tells whether all of it fits the box.</summary>
    private bool Break(float size)
    {
        _lines.Clear();
        // The box's width in ems: 10 wide at size 1 and unit 0.1 gives 100. The small surplus
        // keeps rounding from wrapping a line that just fits.
        float em = size * _unit, widest = _style.Wraps && _box.Width > 0 && em > 0 ? _box.Width / em + 1e-4f : float.PositiveInfinity;
        int first = 0, breakAt = -1;
        // width counts everything since the line began, inked stops at the last character that
        // isn't blank, and atBreak is inked as it was at the last place to break.
        float width = 0, inked = 0, atBreak = 0;
        bool fits = true;
        for (int i = 0; i < _characters.Count; i++)
        {
            int code = _characters[i].Code;
            if (IsBreak(code))
            {
                // A carriage return with a line feed is one break, not two.
                if (code == '\r' && i + 1 < _characters.Count && _characters[i + 1].Code == '\n') i++;
                Add(i + 1, inked, true);
                continue;
            }
            width += _advances[i];
            // Blanks never force a break; at the end of a line they may hang over the edge.
            if (!IsBlank(code))
            {
                inked = width;
                // A line keeps at least one character, however narrow the box; without that the
                // loop would not advance.
                if (inked > widest && i > first)
                {
                    // Goes back to the last place to break, or else splits the word before this
                    // character, which counts as not fitting. With advances of 1 and room for 5,
                    // "aa bbb" overflows at its last b and breaks after the blank, leaving a width
                    // of 2.
                    int rest = breakAt > first ? breakAt : i;
                    fits &= breakAt > first;
                    float done = breakAt > first ? atBreak : inked - _advances[i];
                    Add(rest, done, false);
                    // What follows the break begins the next line.
                    i = rest - 1;
                    continue;
                }
            }
            if (MayBreakAfter(i))
            {
                breakAt = i + 1;
                atBreak = inked;
            }
        }
        // An empty text still gets one line, and "a\n" gets a second, empty one.
        if (first < _characters.Count || _lines.Count == 0 || _lines[^1].EndsParagraph) Add(_characters.Count, inked, true);

        float height = 0;
        foreach (var line in _lines)
        {
            height += Step(line);
            fits &= _box.Width <= 0 || line.Width * em <= _box.Width * 1.0001f;
        }
        // Swaps one line height for the height from ascender to descender, as no line follows the
        // last.
        return fits && (_box.Height <= 0 || (height - LineHeight + _typeface.Ascender - _typeface.Descender) * em <= _box.Height * 1.0001f);

        void Add(int end, float inkedWidth, bool endsParagraph)
        {
            _lines.Add(new Line(first, end, inkedWidth, endsParagraph));
            first = end;
            breakAt = -1;
            width = inked = atBreak = 0;
        }
    }

    private bool MayBreakAfter(int i)
    {
        int code = _characters[i].Code;
        // The two ranges hold mainly East Asian scripts, whose lines may break after any character
        // without a blank.
        return code is ' ' or '\t' or '-' or 0x200B || code is >= 0x2E80 and < 0xD7A4 or >= 0xF900 and < 0xFB00;
    }

    /// <summary>
    /// Halves the range between a size taken to fit and one known not to: if 72 fails from a
    /// minimum of 0, it tries 36, then 54 or 18. MinSize itself isn't tested and is the answer when
    /// nothing larger fits. A box without width or height gives MaxSize.
    /// </summary>
    private float LargestFit()
    {
        float small = _style.MinSize, large = _style.MaxSize;
        if (_box.Width <= 0 || _box.Height <= 0 || Break(large)) return large;
        // The fixed lower limit ends the search when small stays at 0, where half a percent of it
        // would be nothing.
        while (large - small > MathF.Max(small * 0.005f, 1e-4f))
        {
            float middle = (small + large) / 2;
            if (Break(middle)) small = middle;
            else large = middle;
        }
        return small;
    }

    private TextLayout Place(float size)
    {
        float em = size * _unit, glyphHeight = (_typeface.Ascender - _typeface.Descender) * em;
        int shown = _lines.Count, cutFrom = _characters.Count;
        ShapedGlyph? dots = null;
        if (_style.Ellipsis && em > 0) (shown, cutFrom, dots) = Cut(em, glyphHeight);

        float height = glyphHeight;
        for (int i = 0; i < shown - 1; i++) height += Step(_lines[i]) * em;
        float top = _style.Vertical switch
        {
            VerticalAlignment.Top => _box.Max.Y,
            VerticalAlignment.Bottom => _box.Y + height,
            _ => _box.Center.Y + height / 2,
        };

        var characters = new TextCharacter[_characters.Count];
        var lines = new TextLine[shown];
        var placed = new List<PlacedGlyph>(_glyphs.Count + 2);
        for (int n = 0; n < shown; n++)
        {
            var line = _lines[n];
            bool isCut = n == shown - 1 && dots != null;
            float width = line.Width;
            // Aligns the line by what remains of it with the dots, not by its full width.
            if (isCut) width = WidthOf(line.First, cutFrom) + dots!.Value.Advance;
            float x = _style.Horizontal switch
            {
                HorizontalAlignment.Left => _box.X,
                HorizontalAlignment.Right => _box.Max.X - width * em,
                _ => _box.Center.X - width * em / 2,
            };
            float start = x, bottom = top - glyphHeight;
            // The cut line also takes the characters of the lines not shown, so each has an entry;
            // they stand invisible, without advance, where the dots begin.
            int end = isCut ? _characters.Count : line.End;
            for (int i = line.First; i < end; i++)
            {
                float next = i < cutFrom ? x + _advances[i] * em : x;
                characters[i] = new(_characters[i].Code, _characters[i].Index, n, i < cutFrom && !IsBlank(_characters[i].Code), x, next, top, bottom);
                x = next;
            }
            // For an empty last line, Last is one less than First.
            lines[n] = new(line.First, end - 1, top, bottom);

            float baseline = top - _typeface.Ascender * em;
            if (isCut) placed.Add(new(dots!.Value.Typeface, dots.Value.Glyph, new(x, baseline), new(em), cutFrom > 0 ? _characters[cutFrom - 1].Color : null));
            if (_style.IsUnderlined && width > 0)
                placed.Add(new(null, 0, new(start, baseline + _typeface.UnderlinePosition * em), new(width * em, _typeface.UnderlineThickness * em), null));
            top -= Step(line) * em;
        }
        // Each glyph finds its pen through its character, so whatever was cut off drops out here
        // as invisible.
        foreach (var glyph in _glyphs)
        {
            var character = characters[glyph.Character];
            if (!character.IsVisible) continue;
            var pen = new Vector2(character.Origin, character.Ascender - _typeface.Ascender * em);
            placed.Add(new(glyph.Typeface, glyph.Glyph, pen + glyph.Offset * em, new(em), _characters[glyph.Character].Color));
        }
        return new TextLayout(characters, lines, [.. placed], size, dots != null);
    }

    /// <summary>
    /// From the top of a line to the top of the next, in ems.
    /// </summary>
    private float Step(in Line line) => LineHeight + (line.EndsParagraph ? _style.ParagraphSpacing * Hundredth : 0);

    private float WidthOf(int first, int end)
    {
        float width = 0;
        for (int i = first; i < end; i++) width += _advances[i];
        return width;
    }

    /// <summary>How many lines fit, from which character on nothing is shown, and the dots to put there.</summary>
    private (int Lines, int From, ShapedGlyph? Dots) Cut(float em, float glyphHeight)
    {
        // The first line shows even when the box is too low for it.
        int shown = 1;
        float height = glyphHeight;
        while (shown < _lines.Count && (_box.Height <= 0 || (height += Step(_lines[shown - 1]) * em) <= _box.Height * 1.0001f)) shown++;
        var last = _lines[shown - 1];
        bool isWide = _box.Width > 0 && last.Width * em > _box.Width * 1.0001f;
        // Null dots tell Place that nothing was cut.
        if (shown == _lines.Count && !isWide) return (shown, _characters.Count, null);

        var dots = new List<ShapedGlyph>(1);
        _typeface.Shape(['…'], 0, dots);
        float room = _box.Width > 0 ? _box.Width / em - dots[0].Advance : float.PositiveInfinity;
        int from = last.First;
        // Takes characters while they leave room for the dots, then drops blanks before them: with
        // advances of 1 and room for 3.5, "ab cd" is cut to "ab ", then to "ab". If not even one
        // fits, only the dots remain.
        for (float width = 0; from < last.End && !IsBreak(_characters[from].Code) && (width += _advances[from]) <= room; from++) { }
        while (from > last.First && IsBlank(_characters[from - 1].Code)) from--;
        return (shown, from, dots[0]);
    }
}
