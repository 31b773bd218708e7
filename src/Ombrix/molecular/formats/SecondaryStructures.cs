using Ombrix.Molecular.Database;
using static Ombrix.Molecular.Structure.Data.Residue;

namespace Ombrix.Molecular.Formats;

/// <summary>The helices and strands that a file's header lists.</summary>
sealed class SecondaryStructures
{
    readonly Dictionary<string, List<(int first, int last, SecondaryStructure kind)>> _runs = [];

    /// <summary>Adds the run from one residue number to another of the same chain, both included.</summary>
    public void Add(string chain, int first, int last, SecondaryStructure kind)
    {
        if (!_runs.TryGetValue(chain, out var runs)) _runs[chain] = runs = [];
        runs.Add((first, last, kind));
    }

    /// <summary>Marks the amino acids of a molecule. Those in no run are coil, unless the file lists no run at all.</summary>
    public void Apply(Data.Molecule molecule)
    {
        if (_runs.Count == 0) return;
        foreach (var chain in molecule.chains)
        {
            var runs = _runs.GetValueOrDefault(chain.name);
            foreach (var residue in chain.residues)
                if (residue.data.residueType == ResidueData.ResidueType.Amino)
                    residue.ss = Find(runs, residue.serial);
        }
    }

    static SecondaryStructure Find(List<(int first, int last, SecondaryStructure kind)>? runs, int serial)
    {
        if (runs != null)
            foreach (var (first, last, kind) in runs)
                if (serial >= first && serial <= last) return kind;
        return SecondaryStructure.Coil;
    }
}
