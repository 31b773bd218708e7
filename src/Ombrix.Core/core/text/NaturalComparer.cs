namespace Ombrix.Core;

/// <summary>Orders texts as people do: "frame 2" before "frame 10". Runs of digits compare as numbers, what is between them as text.</summary>
public sealed class NaturalComparer : IComparer<string?>
{
    public static NaturalComparer Instance { get; } = new();

    public int Compare(string? x, string? y)
    {
        ReadOnlySpan<char> a = x, b = y;
        while (!a.IsEmpty && !b.IsEmpty)
        {
            ReadOnlySpan<char> runA = TakeRun(ref a), runB = TakeRun(ref b);
            int order = char.IsAsciiDigit(runA[0]) && char.IsAsciiDigit(runB[0]) ? CompareNumbers(runA, runB) : runA.CompareTo(runB, StringComparison.OrdinalIgnoreCase);
            if (order != 0) return order;
        }
        return a.Length != b.Length ? a.Length - b.Length : string.CompareOrdinal(x, y);
    }

    private static ReadOnlySpan<char> TakeRun(ref ReadOnlySpan<char> text)
    {
        bool digits = char.IsAsciiDigit(text[0]);
        int end = 1;
        while (end < text.Length && char.IsAsciiDigit(text[end]) == digits) end++;
        var run = text[..end];
        text = text[end..];
        return run;
    }

    // Compared as text, so that no number is too long.
    private static int CompareNumbers(ReadOnlySpan<char> a, ReadOnlySpan<char> b)
    {
        a = a.TrimStart('0');
        b = b.TrimStart('0');
        return a.Length != b.Length ? a.Length - b.Length : a.SequenceCompareTo(b);
    }
}
