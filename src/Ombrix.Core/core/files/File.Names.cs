namespace Ombrix.Core;

public static partial class File
{
    // The double quote's code isn't its own: macros are stored under these names.
    private static readonly (char Character, string Code)[] s_ReservedCharacters =
    [
        ('\\', "%5C"), ('/', "%2F"), (':', "%3A"), ('*', "%2A"), ('?', "%3F"), ('"', "%93"), ('<', "%3C"), ('>', "%3E"), ('|', "%7C"),
    ];

    /// <summary>Turns any name into one that every platform takes as a file name.</summary>
    public static string SanitizeFileName(string name)
    {
        foreach (var (character, code) in s_ReservedCharacters) name = name.Replace(character.ToString(), code);
        return name;
    }

    public static string DesanitizeFileName(string name)
    {
        foreach (var (character, code) in s_ReservedCharacters) name = name.Replace(code, character.ToString());
        return name;
    }

    /// <summary>Replaces what this platform forbids in file names by "_".</summary>
    public static string ReplaceInvalidChars(string filename) => string.Join('_', filename.Split(IO.Path.GetInvalidFileNameChars()));
}
