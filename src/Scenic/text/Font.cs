using System.Collections.Concurrent;
using SkiaSharp;

namespace Scenic;

/// <summary>A font family of the system, in its four styles.</summary>
public sealed class Font
{
    // The first one that the system has. The others were drawn to the same widths.
    private static readonly string[] s_standard = ["Liberation Sans", "Arimo", "Helvetica", "Arial", "Nimbus Sans", "DejaVu Sans"];

    private static readonly ConcurrentDictionary<string, Font?> s_fonts = new(StringComparer.OrdinalIgnoreCase);
    private static readonly Lazy<Font> s_default = new(() => s_standard.Select(Find).FirstOrDefault(font => font != null) ?? new Font(SKTypeface.Default.FamilyName));

    private readonly Lazy<Typeface>[] _styles;

    private Font(string family)
    {
        Family = family;
        _styles = [.. new[] { SKFontStyle.Normal, SKFontStyle.Bold, SKFontStyle.Italic, SKFontStyle.BoldItalic }
            .Select(style => new Lazy<Typeface>(() => Typeface.Of(SKFontManager.Default.MatchFamily(family, style) ?? SKTypeface.Default)))];
    }

    public string Family { get; }

    public static Font Default => s_default.Value;

    /// <summary>Null when the system has no such family.</summary>
    public static Font? Find(string family) => s_fonts.GetOrAdd(family, static family =>
        SKFontManager.Default.FontFamilies.Contains(family, StringComparer.OrdinalIgnoreCase) ? new Font(family) : null);

    public override string ToString() => Family;

    internal Typeface Style(bool bold, bool italic) => _styles[(bold ? 1 : 0) + (italic ? 2 : 0)].Value;
}
