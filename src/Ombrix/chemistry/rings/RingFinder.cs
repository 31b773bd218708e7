namespace Ombrix.Molecular.Computations;

/// <summary>
/// Finds the smallest rings of a structure: as many as its bonds have independent cycles, so that naphthalene has two
/// rings and not its outline too. Rings of more than 43 atoms are left out.
/// </summary>
public static class RingFinder
{
    /// <summary>The rings, smallest first.</summary>
    public static List<Ring> FindRings(Data.Complex complex) => FindRings(new BondGraph(complex));

    internal static List<Ring> FindRings(BondGraph graph)
    {
        var systems = new RingSystems(graph);
        var search = new RingSearch(graph, systems);
        var rings = new List<Ring>();
        foreach (int[] atoms in systems.List().SelectMany(search.FindRings).OrderBy(ring => ring.Length))
        {
            var ring = new Ring();
            foreach (int atom in atoms) ring.AddAtom(graph.Atoms[atom]);
            rings.Add(ring);
        }
        return rings;
    }
}
