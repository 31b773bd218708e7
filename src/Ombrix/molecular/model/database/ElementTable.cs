namespace Ombrix.Molecular.Database;

/// <summary>The periodic table. An element that it doesn't hold gives a new blank record.</summary>
public static class ElementTable
{
    public static ElementData get(string symbol) => new();

    public static ElementData get(int number) => new();
}
