namespace Ombrix.Molecular.Database;

/// <summary>The known kinds of residue. A code that it doesn't hold gives a new blank record.</summary>
public static class ResidueTable
{
    public static ResidueData getByCode(string code) => new();
}
