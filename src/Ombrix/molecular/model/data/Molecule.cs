namespace Ombrix.Molecular.Structure.Data;

/// <summary>One frame of a complex, or several merged into conformers.</summary>
public sealed class Molecule(Dictionary<string, string>? associatedData = null) : Base
{
    public Complex? complex { get; internal set; }
    public string name = "";
    /// <summary>What the file says about this frame, such as the data items of an SDF record.</summary>
    public readonly Dictionary<string, string> associated = associatedData ?? [];
    public readonly List<Chain> chains = [];
    public readonly Meta.Molecule meta = new();
    /// <summary>Present when the molecule stands for several frames.</summary>
    public Conformer.Molecule? conformer;

    public List<Chain> GetChains() => chains;

    public void Add(Chain chain)
    {
        if (chain.molecule != null) return;
        chains.Add(chain);
        chain.molecule = this;
    }
}
