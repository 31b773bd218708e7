namespace Ombrix.Molecular.Formats;

public static class Utils
{
    /// <summary>Guesses an element from an atom name: the first character that is no digit. So CA is carbon, even when it is a calcium ion.</summary>
    public static string AtomNameToElement(string? name)
    {
        if (string.IsNullOrEmpty(name)) return "Zz";
        int at = name.AsSpan().IndexOfAnyExceptInRange('0', '9');
        return char.ToUpperInvariant(at < 0 ? name[^1] : name[at]).ToString();
    }
}
