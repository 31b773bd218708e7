/*
 * Runs Bonding on small molecules, real structures and made-up arrangements, and compares the
 * bonds it leaves in the complex with expected text or numbers. The inputs come from Sketch and
 * TestFiles without bonds, except in the last test, which plants wrong ones. Bonding changes the
 * atoms in place, so the tests read bonds and charges from the same objects that they passed in.
 */
using Ombrix.Molecular.Computations;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Tests;

public class BondingTests
{
    /// <summary>
    /// Computes the bonds in place and returns the same complex, for chaining. The 100 is the size
    /// that Bonding is told, whatever the real number of atoms; it lies far below the 2,000,000 up
    /// to which the last test expects bond orders.
    /// </summary>
    static Data.Complex Bond(Data.Complex complex)
    {
        new Bonding(complex, 100).ComputeSync();
        return complex;
    }

    [Theory]
    [InlineData("benzene", "3 C-C, 6 C-H, 3 C=C")]
    [InlineData("pyridine", "2 C-C, 5 C-H, 1 C-N, 2 C=C, 1 C=N")]
    [InlineData("pyridinium", "2 C-C, 5 C-H, 1 C-N, 2 C=C, 1 C=N, 1 H-N")]
    [InlineData("imidazole", "3 C-H, 3 C-N, 1 C=C, 1 C=N, 1 H-N")]
    [InlineData("naphthalene", "6 C-C, 8 C-H, 5 C=C")]
    [InlineData("indole", "4 C-C, 6 C-H, 2 C-N, 4 C=C, 1 H-N")]
    [InlineData("acetamide", "1 C-C, 3 C-H, 1 C-N, 1 C=O, 2 H-N")]
    [InlineData("benzoic acid", "4 C-C, 5 C-H, 1 C-O, 3 C=C, 1 C=O, 1 H-O")]
    [InlineData("acetonitrile", "1 C#N, 1 C-C, 3 C-H")]
    [InlineData("cyclohexane", "6 C-C, 12 C-H")]
    [InlineData("uracil", "1 C-C, 2 C-H, 4 C-N, 1 C=C, 2 C=O, 2 H-N")]
    [InlineData("caffeine", "1 C-C, 10 C-H, 10 C-N, 1 C=C, 1 C=N, 2 C=O")]
    [InlineData("ketene", "2 C-H, 1 C=C, 1 C=O")]
    [InlineData("benzoquinone", "4 C-C, 4 C-H, 2 C=C, 2 C=O")]
    [InlineData("glucose", "5 C-C, 7 C-H, 7 C-O, 5 H-O")]
    [InlineData("acetone oxime", "2 C-C, 6 C-H, 1 C=N, 1 H-O, 1 N-O")]
    [InlineData("formamidine", "1 C-H, 1 C-N, 1 C=N, 3 H-N")]
    [InlineData("guanidinium", "3 C-H, 3 C-N, 1 C=N, 5 H-N")]
    [InlineData("Schiff base with a charge", "2 C-C, 9 C-H, 1 C-N, 1 C=C, 1 C=N, 1 H-N")]
    [InlineData("azomethane", "6 C-H, 2 C-N, 1 N=N")]
    [InlineData("methylidene imidazolone", "2 C-C, 8 C-H, 4 C-N, 1 C=C, 1 C=N, 1 C=O")]
    [InlineData("dimethyl sulfoxide", "6 C-H, 2 C-S, 1 O=S")]
    public void Bond_orders_follow_from_coordinates(string molecule, string bonds)
    {
        // These atoms are checked again after the bonding, for valence. The charged nitrogen of
        // pyridinium has C-N, C=N and H-N, together 1 + 2 + 1 = 4, which fits its usual valence of
        // 3 only with a formal charge of 1.
        var atoms = Sketch.Molecule(molecule);
        Assert.Equal(bonds, Sketch.BondsOf(Bond(Sketch.Complex(atoms))));
        // Sulfur alone has several valences.
        Assert.All(atoms.Where(atom => atom.element.symbol != "S"), atom => Assert.Equal(atom.element.valence + atom.formalCharge, Valence.ComputeValence(atom)));

        // Crystal structures have no hydrogens, and the orders must come out all the same.
        string withoutHydrogens = string.Join(", ", bonds.Split(", ").Where(kind => !kind.Contains('H')));
        // Read afresh, because the atoms above already have bonds and belong to another complex.
        var heavy = Sketch.Molecule(molecule).Where(atom => atom.element.atomicNumber != 1);
        Assert.Equal(withoutHydrogens, Sketch.BondsOf(Bond(Sketch.Complex(heavy))));
    }

    // What RDKit and Open Babel find between atoms of the main location: the number of bonds, and the sum of the products
    // of their atoms' serial numbers.
    [Theory]
    [InlineData("3pqr.pdb", 2945, 8131966164)]
    [InlineData("4BNA.pdb", 546, 43605390)]
    public void A_real_structure_has_the_bonds_that_others_find(string file, int count, long sum)
    {
        var complex = Bond(TestFiles.Structure(file));
        // Alternates are left out, as an atom bonded to both locations of a neighbour would count
        // that bond twice in the valence check below.
        var bonds = Reading.GetResidues(complex).SelectMany(residue => residue.bonds)
            .Where(bond => bond.atom1.alts is "" or "A" && bond.atom2.alts is "" or "A").ToList();
        // The sum notices a bond that leads to a wrong atom while the count stays right. The cast
        // comes before the product, and the sum for 3pqr.pdb is beyond the range of int.
        Assert.Equal((count, sum), (bonds.Count, bonds.Sum(bond => (long)bond.atom1.serial * bond.atom2.serial)));
        Assert.All(bonds.SelectMany(bond => new[] { bond.atom1, bond.atom2 }).Distinct(), atom =>
            Assert.InRange(bonds.Where(atom.bonds.Contains).Sum(Valence.GetValence), 1, atom.element.maxBondValence));
    }

    [Fact]
    public void Alternate_atoms_are_bonded_like_the_ones_they_stand_in_for()
    {
        var complex = Bond(TestFiles.Structure("3pqr.pdb"));
        var tryptophan = Reading.GetResidues(complex).Single(residue => residue.serial == 161 && residue.name == "TRP");
        // Writes the bonds whose first atom has this location, without the location code, so that
        // the texts for A and B can be compared. Names are sorted within a bond and bonds by their
        // names, so the order of finding does not matter.
        string BondsOf(string location) => string.Join(" ",
            from bond in tryptophan.bonds
            where bond.atom1.alts == location
            let names = new[] { bond.atom1.name, bond.atom2.name }.Order().ToArray()
            orderby names[0], names[1]
            select names[0] + (bond.kind == Data.Bond.Kind.CovalentDouble ? "=" : "-") + names[1]);

        Assert.Equal("C-CA C-N C=O CA-CB CA-N CB-CG CD1=CG CD1-NE1 CD2=CE2 CD2-CE3 CD2-CG CE2-CZ2 CE2-NE1 CE3=CZ3 CH2=CZ2 CH2-CZ3", BondsOf("A"));
        Assert.Equal(BondsOf("A"), BondsOf("B"));
    }

    // Each atom is "location name x"; the atoms lie in a row, 1.5 apart when bonded.
    [Theory]
    [InlineData("blank and A are one location", "C1 0, A C2 1.5", "C1-C2A")]
    [InlineData("alternates before the atoms they stand in for", "B C2 1.6, C1 0, A C2 1.5", "C1-C2A C1-C2B")]
    [InlineData("listed by location", "A C1 0, A C2 1.5, A C3 3, B C1 0.1, B C2 1.6, B C3 3.1", "C1A-C2A C1B-C2B C2A-C3A C2B-C3B")]
    [InlineData("no atom has the first code", "C1 0, B C2 1.5, C C2 1.6", "C1-C2B C1-C2C")]
    [InlineData("another residue in the second location", "C1 0, A C2 1.5, B C2 1.6, B C3 3.1", "C1-C2A C1-C2B C2B-C3B")]
    public void Alternate_locations_are_told_apart(string situation, string atoms, string bonds)
    {
        Assert.NotEmpty(situation);
        var complex = Bond(Sketch.Complex(atoms.Split(", ").Select(text =>
        {
            // Cells are counted from the end, since the location may be missing: "A C2 1.5" has
            // location A, name C2 and x 1.5, while "C1 0" has a blank location.
            string[] cells = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var atom = Sketch.Atom($"C {cells[^1]} 0 0");
            (atom.name, atom.alts) = (cells[^2], cells.Length == 3 ? cells[0] : "");
            return atom;
        })));
        // Sorted within each bond and then among the bonds, so only the set of bonds counts.
        Assert.Equal(bonds, string.Join(" ", Reading.GetResidues(complex).SelectMany(residue => residue.bonds)
            .Select(bond => string.Join("-", new[] { bond.atom1.name + bond.atom1.alts, bond.atom2.name + bond.atom2.alts }.Order())).Order()));
    }

    [Fact]
    public void The_rings_and_bridges_of_heme_share_their_double_bonds()
    {
        // A carbon whose valence is one more than its number of bonds has exactly one double bond.
        // The 10 C=C thus serve all 20 carbons, and none is left for a nitrogen.
        var atoms = Sketch.Molecule("heme core");
        Assert.Equal("10 C-C, 8 C-N, 10 C=C, 4 Fe-N", Sketch.BondsOf(Bond(Sketch.Complex(atoms))));
        Assert.All(atoms.Where(atom => atom.element.symbol == "C"), atom => Assert.Equal(atom.bonds.Count + 1, Valence.ComputeValence(atom)));
    }

    [Fact]
    public void Every_atom_of_a_fullerene_gets_its_double_bond()
    {
        const float phi = 1.618034f;
        // Three corners, each with its coordinates rotated three ways and under eight combinations
        // of signs, give 72 points. Those with a zero coordinate come up twice, so Distinct leaves
        // 60. The bits of sign choose the factors: 5 gives (1, -1, 1). Neighbours are 2 apart,
        // which the factor 0.72 turns into a bond length of 1.44.
        var corners = from v in new Vector3[] { new(0, 1, 3 * phi), new(1, 2 + phi, 2 * phi), new(phi, 2, 2 * phi + 1) }
                      from p in new[] { v, new(v.Y, v.Z, v.X), new(v.Z, v.X, v.Y) }
                      from sign in Enumerable.Range(0, 8)
                      select p * new Vector3((sign & 1) * 2 - 1, (sign & 2) - 1, (sign & 4) / 2 - 1);
        var atoms = corners.Distinct().Select(corner => Sketch.Atom(FormattableString.Invariant($"C {corner.X * 0.72} {corner.Y * 0.72} {corner.Z * 0.72}")));
        Assert.Equal("60 C-C, 30 C=C", Sketch.BondsOf(Bond(Sketch.Complex(atoms))));
    }

    [Fact]
    public void Bonds_from_the_file_are_dropped_and_huge_structures_keep_single_bonds()
    {
        var atoms = Sketch.Molecule("benzene");
        var complex = Sketch.Complex(atoms);
        // This wrong bond is listed in the residue, while the next one is known to its atoms only.
        // Both must go: atom 0 ends with two carbons and one hydrogen, hence the count of 3.
        atoms[0].residue!.Add(new Data.Bond(atoms[0], atoms[3]));
        _ = new Data.Bond(atoms[0], atoms[11]);
        var steps = new List<string>();
        // One above the limit. The size passed in decides, not the 12 atoms of benzene, so the
        // limit can be tested without a huge structure.
        new Bonding(complex, 2_000_001).ComputeSync((_, step) => steps.Add(step));
        Assert.Equal("6 C-C, 6 C-H", Sketch.BondsOf(complex));
        Assert.Equal(3, atoms[0].bonds.Count);
        Assert.Equal(["Connectivity"], steps);

        new Bonding(complex, 2_000_000).ComputeSync((_, step) => steps.Add(step));
        Assert.Equal("3 C-C, 6 C-H, 3 C=C", Sketch.BondsOf(complex));
        // The list still holds the step of the first run, so the full computation reports six.
        Assert.Equal(7, steps.Count);
    }
}
