using System.Threading.Tasks;

namespace Ombrix.Molecular.Computations;

/// <summary>
/// Finds which atoms are bonded from their distances and covalent radii, then drops what geometry and chemistry rule
/// out. Atoms of different frames are never connected.
/// </summary>
public sealed class Connectivity
{
    // In ångström.
    const float ShortestBond = 0.4f, LongestBond = 3, BondTolerance = 0.45f;
    const int AtomsPerJob = 4096;

    /// <summary>An atom in a metal has 14 neighbours. With many more, coordinates are no coordinates, or not in ångström.</summary>
    const int MostNeighbors = 40;

    // Mostly metals, which sit between their neighbours without bonds that one would draw.
    static readonly HashSet<int> AtomicNumbersToIgnore =
    [
        3, 4, 12, 13, 18, 23, 24, 25, 27, 29, 30, 31, 33, 36, 37, 38, 39, 42, 47, 48, 49, 51, 52, 54, 55, 56, 57, 58,
        62, 63, 64, 65, 67, 70, 71, 74, 75, 76, 77, 78, 79, 80, 81, 82, 92,
    ];

    // Solvents and small ions. "H20" and "D20" are written with a zero, as some files do.
    static readonly HashSet<string> InterResidueConnectionExclusion = new(StringComparer.OrdinalIgnoreCase)
    {
        "HOH", "H20", "WAT", "TIP", "SOL", "DOD", "D20", "EOH", "MOH", "PER", "PO4", "SO4", "SUL",
    };

    readonly List<(Data.Atom, Data.Atom)> _ConnectionList = [];

    /// <param name="atomsToIgnore">Atoms that must not take part.</param>
    public Connectivity(Data.Complex complex, IReadOnlySet<Data.Atom>? atomsToIgnore = null)
    {
        var frames = new IEnumerable<(Data.Atom, Data.Atom)>[complex.molecules.Count];
        Parallel.For(0, frames.Length, i => frames[i] = ComputeMolecule(complex.molecules[i], atomsToIgnore));
        foreach (var connections in frames) _ConnectionList.AddRange(connections);
    }

    /// <summary>The bonded pairs, in the order of their first atoms in the tree.</summary>
    public IEnumerable<(Data.Atom atom1, Data.Atom atom2)> GetConnectionList() => _ConnectionList;

    static IEnumerable<(Data.Atom, Data.Atom)> ComputeMolecule(Data.Molecule molecule, IReadOnlySet<Data.Atom>? atomsToIgnore)
    {
        var atoms = (from chain in molecule.chains
                     from residue in chain.residues
                     from atom in residue.atoms
                     where !AtomicNumbersToIgnore.Contains(atom.element.atomicNumber) && atomsToIgnore?.Contains(atom) != true
                     select atom).ToArray();
        if (atoms.Length == 0) return [];

        float longest = Math.Min(LongestBond, LongestBetween(atoms.Max(atom => atom.element.covalentRadius) * 2));
        var grid = new CellGrid(Array.ConvertAll(atoms, atom => atom.GetSciencePosition()), longest);
        var jobs = new List<Connection>[(atoms.Length + AtomsPerJob - 1) / AtomsPerJob];
        Parallel.For(0, jobs.Length, job =>
        {
            int first = job * AtomsPerJob;
            jobs[job] = FindConnections(atoms, grid, first, Math.Min(first + AtomsPerJob, atoms.Length));
        });

        var cleaned = new ConnectionCleaner(atoms, [.. jobs.SelectMany(connections => connections)]).Clean();
        return cleaned.Select(connection => (atoms[connection.Atom1], atoms[connection.Atom2]));
    }

    /// <summary>The connections of the atoms from start to end with atoms that come after them.</summary>
    static List<Connection> FindConnections(Data.Atom[] atoms, CellGrid grid, int start, int end)
    {
        var connections = new List<Connection>(end - start);
        var near = new List<(int number, float distanceSqr)>();
        for (int i = start; i < end; i++)
        {
            grid.FindLaterNeighbors(i, near);
            int known = connections.Count;
            foreach (var (j, distanceSqr) in near)
                if (AreConnected(atoms[i], atoms[j], distanceSqr)) connections.Add(new(i, j, distanceSqr));
            if (connections.Count > known + MostNeighbors) connections.RemoveRange(known, connections.Count - known);
            else if (connections.Count > known + 1) connections.Sort(known, connections.Count - known, Connection.ByOtherAtom);
        }
        return connections;
    }

    static float LongestBetween(float radii) => radii / 100 + BondTolerance;

    static bool AreConnected(Data.Atom a, Data.Atom b, float distanceSqr)
    {
        float longest = LongestBetween(a.element.covalentRadius + b.element.covalentRadius);
        return distanceSqr >= ShortestBond * ShortestBond
            && distanceSqr <= longest * longest
            && AlternateLocations.Coexist(a, b)
            && (a.residue == b.residue || !(StaysAlone(a.residue!) || StaysAlone(b.residue!)));
    }

    static bool StaysAlone(Data.Residue residue) => InterResidueConnectionExclusion.Contains(residue.name);
}
