/*
 * Checks the rings that RingFinder finds in graphs of carbons, from small cages to a large grid,
 * and the ordering of atoms within a Ring. The atoms have no positions, so bonds alone decide.
 * Where all rings are within reach, their number is bonds - atoms + connected parts.
 */
using Ombrix.Molecular.Computations;

namespace Ombrix.Tests;

public class RingFinderTests
{
    /// <summary>Carbons joined in a row by the bonds of each word: "0-1-2-0" is cyclopropane.</summary>
    static Data.Complex Carbons(string rows)
    {
        // Each word is a walk: "0-1-2-0" gives the bonds 0-1, 1-2 and 2-0. The highest number sets
        // how many atoms there are.
        var ways = rows.Split(' ').Select(row => row.Split('-').Select(int.Parse).ToArray()).ToList();
        var atoms = Enumerable.Range(0, ways.Max(way => way.Max()) + 1).Select(_ => new Data.Atom("C")).ToArray();
        foreach (int[] way in ways)
            foreach (var (a, b) in way.Zip(way.Skip(1))) _ = new Data.Bond(atoms[a], atoms[b]);
        return Sketch.Complex(atoms);
    }

    static string Row(int length) => string.Join("-", Enumerable.Range(0, length));

    [Theory]
    [InlineData("chain", "0-1-2-3-4", "")]
    [InlineData("cyclopropane", "0-1-2-0", "3")]
    [InlineData("naphthalene", "0-1-2-3-4-5-6-7-8-9-0 4-9", "6 6")]
    [InlineData("spiro rings and a chain between two others", "0-1-2-3-0 0-4-5-6-7-0 6-8-9-10-11-12-9", "4 4 5")]
    [InlineData("norbornane", "0-1-2-3-4-5-0 0-6-3", "5 5")]
    [InlineData("cubane", "0-1-2-3-0 4-5-6-7-4 0-4 1-5 2-6 3-7", "4 4 4 4 4")]
    [InlineData("a ring within a crown of rings", "0-1-2-3-4-5-0 0-6-7-1 7-8-2 8-9-3 9-10-4 10-11-5 11-6", "4 4 4 4 4 4 6")]
    [InlineData("benzene bridged at its far ends", "0-1-2-3-4-5-0 0-6-7-8-9-10-11-12-3", "6 11")]
    public void As_many_rings_are_found_as_there_are_cycles(string structure, string rows, string lengths)
    {
        Assert.NotEmpty(structure);
        var rings = RingFinder.FindRings(Carbons(rows));
        // Lengths are compared in the order returned, shortest first. Cubane has six faces but 12
        // - 8 + 1 = 5 rings, as the sixth follows from the others.
        Assert.Equal(lengths, string.Join(" ", rings.Select(ring => ring.Length)));
        foreach (var ring in rings)
        {
            ring.SortAndProcessBonds();
            Assert.Equal(ring.Length, ring.GetBonds().Distinct().Count());
        }
    }

    [Fact]
    public void Rings_of_up_to_43_atoms_are_found()
    {
        Assert.Equal(43, Assert.Single(RingFinder.FindRings(Carbons(Row(43) + "-0"))).Length);
        Assert.Empty(RingFinder.FindRings(Carbons(Row(44) + "-0")));
    }

    [Fact]
    public void A_polymer_as_long_as_a_structure_can_be_is_no_trouble()
    {
        // A search that called itself once per atom would go 200,000 calls deep here.
        Assert.Empty(RingFinder.FindRings(Carbons(Row(200_000))));
    }

    [Fact]
    public void The_rings_of_a_crystal_are_found_at_once()
    {
        const int edge = 30;
        var atoms = Enumerable.Range(0, edge * edge * edge).Select(_ => new Data.Atom("C")).ToArray();
        // Atom i lies at x + 30y + 900z, and is bonded to the atom before it along each axis. Atom
        // 931, at (1, 1, 1), gets bonds to 930, 901 and 31.
        for (int i = 0; i < atoms.Length; i++)
        {
            if (i % edge > 0) _ = new Data.Bond(atoms[i - 1], atoms[i]);
            if (i / edge % edge > 0) _ = new Data.Bond(atoms[i - edge], atoms[i]);
            if (i >= edge * edge) _ = new Data.Bond(atoms[i - edge * edge], atoms[i]);
        }
        var watch = System.Diagnostics.Stopwatch.StartNew();
        var rings = RingFinder.FindRings(Sketch.Complex(atoms));
        // 78,300 bonds - 27,000 atoms + 1 = 51,301 rings.
        Assert.Equal(3 * edge * edge * (edge - 1) - atoms.Length + 1, rings.Count);
        Assert.All(rings, ring => Assert.Equal(4, ring.Length));
        Assert.True(watch.Elapsed.TotalSeconds < 5, $"{watch.Elapsed.TotalSeconds} s");
    }

    [Fact]
    public void Ring_atoms_are_brought_into_order()
    {
        var square = Sketch.Bonded("C C C C, 0-1 1-2 2-3 3-0");
        var ring = new Ring();
        // Atoms 0 and 2 are not bonded, so the ring has to be reordered before its bonds can be
        // listed.
        foreach (int i in new[] { 0, 2, 1, 3 }) ring.AddAtom(square[i]);
        ring.SortAndProcessBonds();
        Assert.Equal([square[0], square[1], square[2], square[3]], ring.GetAtoms());
        Assert.Equal(4, ring.GetBonds().Count);

        var open = new Ring();
        // The ends of this chain are not bonded, so the ring cannot close.
        foreach (var atom in Sketch.Bonded("C C C, 0-1 1-2")) open.AddAtom(atom);
        Assert.Equal("Two atoms in a ring are not bonded to each other", Assert.Throws<InvalidOperationException>(open.SortAndProcessBonds).Message);
    }
}
