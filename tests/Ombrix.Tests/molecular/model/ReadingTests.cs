/*
 * Checks the questions asked of a finished structure: bonded neighbours, angles, side chains,
 * rings and valence. Sketch.Bonded builds the molecules from a text that lists the elements first
 * and then the bonds by atom index, so the indices in the expected values refer to that list.
 */
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Tests;

public class ReadingTests
{
    [Fact]
    public void Neighbours_are_told_by_kind()
    {
        // Acetic acid, whose acid carbon bears an oxygen of its own and one with a hydrogen, which is no heavy atom.
        var atoms = Sketch.Bonded("C C O O H H H H, 0-1 1=2 1-3 3-4 0-5 0-6 0-7");
        Data.Atom methyl = atoms[0], acid = atoms[1];
        var list = new List<Data.Atom> { acid };

        // The list already holds an atom, which must not appear twice afterwards: each call clears
        // the list before filling it.
        Reading.GetBondedAtoms(methyl, list);
        Assert.Equal([acid, .. atoms[5..]], list);
        Reading.GetBondedHeavyAtoms(methyl, list);
        Assert.Equal([acid], list);
        Reading.GetBondedHydrogens(methyl, list);
        Assert.Equal(atoms[5..], list);
        Assert.Equal((4, 1, 3), (Reading.CountBondedAtoms(methyl), Reading.CountBondedHeavyAtoms(methyl), Reading.CountBondedHydrogens(methyl)));
        Assert.Equal(2, Reading.CountBondedFreeOxygen(acid));

        // A bond is found from either end, and it is the same object.
        Assert.Same(Reading.GetBond(acid, methyl), Reading.GetBond(methyl, acid));
        Assert.Null(Reading.GetBond(methyl, atoms[2]));
        // An atom that is not part of the bond has no partner in it, so the answer is null.
        Assert.Null(Reading.GetBondedAtom(atoms[2], Reading.GetBond(methyl, acid)!));
    }

    /// <summary>
    /// In the last row two atoms coincide and the angle is undefined; it must come out as 0, not as
    /// NaN.
    /// </summary>
    [Theory]
    [InlineData("C 0 0 0", "C 1 0 0", "C 2 0 0", 180)]
    [InlineData("C 0 3 0", "C 0 0 0", "C 2 0 0", 90)]
    [InlineData("C 0 0 0", "C 0 0 0", "C 2 0 0", 0)]
    public void A_bond_angle_lies_at_the_middle_atom(string a, string b, string c, float angle)
    {
        Assert.Equal(angle, Reading.BondAngle(Sketch.Atom(a), Sketch.Atom(b), Sketch.Atom(c)), 0.01f);
    }

    [Fact]
    public void The_side_chain_is_what_the_backbone_leaves()
    {
        var residue = new Data.Residue("SER");
        foreach (string name in new[] { "N", "CA", "C", "O", "OXT", "CB", "OG", "OC1" }) residue.Add(new Data.Atom("C") { name = name });
        // All atoms are made as carbon, so only the names can decide. OXT counts as backbone, but
        // OC1 does not.
        Assert.Equal(["CB", "OG", "OC1"], Reading.GetRGroupAtoms(residue).Select(atom => atom.name));
        Assert.Equal("CA", Reading.GetAlphaCarbon(residue)?.name);
        Assert.Null(Reading.GetAtomByName(residue, "ca"));
        // A het chain needs a name after its H, so HA is one while a chain called just H is not.
        Assert.Equal([true, false, false], new[] { "HA", "H", "A" }.Select(name => Reading.IsHetChain(new Data.Chain { name = name })));
    }

    [Fact]
    public void A_ring_is_found_from_one_of_its_atoms_when_it_is_small_enough()
    {
        var benzene = Sketch.Bonded("C C C C C C H, 0=1 1-2 2=3 3-4 4=5 5-0 0-6");
        var rings = new List<Analysis.Ring>();
        // The limit is one less than the ring's size: six atoms are found with 5 but not with 4.
        // The hydrogen, atom 6, is bonded to the ring but not part of it.
        Assert.False(Analysis.IsAtomInCycle(benzene[0], rings, 4));
        Assert.False(Analysis.IsAtomInCycle(benzene[6], rings, 5));
        Assert.True(Analysis.IsAtomInCycle(benzene[0], rings, 5));
        // The order is not a walk round the ring, since atoms 1 and 5 stand side by side without a
        // bond. Use GetRingNeighbors to learn who is next to whom.
        Assert.Equal([0, 1, 5, 4, 3, 2], Assert.Single(rings).GetAtoms().Select(atom => benzene.IndexOf(atom)));

        var neighbors = new List<Data.Atom>();
        rings[0].GetRingNeighbors(benzene[0], neighbors);
        Assert.Equal([benzene[1], benzene[5]], neighbors);
        Assert.False(Analysis.IsAtomInCycle(benzene[0], rings, 5));     // its neighbours lie on a ring that is known
    }

    [Fact]
    public void Valence_counts_an_aromatic_bond_once()
    {
        var atoms = Sketch.Bonded("C C C C C, 0:1 0=2 0-3 0~4");
        // Atom 0 has an aromatic, a double, a single and a ~ bond, which add up as 1 + 2 + 1 + 1 =
        // 5.
        Assert.Equal([5, 1, 2], atoms.Take(3).Select(Valence.ComputeValence));
    }
}
