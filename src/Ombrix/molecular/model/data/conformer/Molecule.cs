namespace Ombrix.Molecular.Structure.Data.Conformer;

/// <summary>The conformers of a molecule: how many, which one is shown, their names and what the file says about each.</summary>
public sealed class Molecule(int current, int max, string[] names, Dictionary<string, string>[] associateds)
{
    readonly int _Max = max;
    readonly string[] _Names = names;
    readonly Dictionary<string, string>[] _Associateds = associateds;
    int _Current = current;

    /// <summary>Copies the arrays; the maps of associated data stay shared.</summary>
    public Molecule(Molecule other) : this(other._Current, other._Max, [.. other._Names], [.. other._Associateds]) { }

    public int GetCurrent() => _Current;
    public void SetCurrent(int value) => _Current = value;
    public int GetMax() => _Max;
    public string[] GetNames() => _Names;
    public Dictionary<string, string>[] GetAssociateds() => _Associateds;

    public void SetName(int conformer, string name) => _Names[conformer] = name;
}
