namespace Ombrix.Core;

public static partial class StringExtension
{
    /// <summary>The hash that names node types, properties, triggers and messages on the wire. Every build must agree on it.</summary>
    public static int GetOmbrixHashCode(this string str)
    {
        int hash = 0;
        foreach (char c in str) hash = unchecked(hash * 31 + c);
        return hash;
    }
}
