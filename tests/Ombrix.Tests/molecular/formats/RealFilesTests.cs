/*
 * Loads PDB and CIF files through TestFiles.Structure and compares what comes out with known
 * counts, coordinate sums and secondary structure. 3pqr is given in both formats with the same
 * expected values, so the two readers are also held to each other.
 */
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Tests;

public class RealFilesTests
{
    // Frames, the first one's chains with their residues and atoms, and the sum of all coordinates, as other programs report them.
    [Theory]
    [InlineData("3pqr.pdb", 1, "A:326:2615 B:11:89 HA:32:196 HB:4:4", 46, -114258.044, -24451.060, 111725.886)]
    [InlineData("4BNA.pdb", 1, "A:11:224 HA:58:77 B:11:224 HB:58:77", 0, 8257.808, 13365.322, 4566.386)]
    [InlineData("3pqr.cif", 1, "A:326:2615 B:11:89 HA:32:196 HB:4:4", 46, -114258.044, -24451.060, 111725.886)]
    [InlineData("1v5a-3models.cif", 3, "A:28:387", 0, -7.175, -286.436, 203.702)]
    [InlineData("1544173.cif", 1, "A:1:50", 0, 45.188, 60.674, 445.463)]
    public void A_real_file_gives_what_others_find_in_it(string file, int frames, string chains, int alternates, double x, double y, double z)
    {
        var complex = TestFiles.Structure(file);
        Assert.Equal(frames, complex.molecules.Count);
        // Each chain is written as name, residue count and atom count, so A:28:387 is chain A with
        // 28 residues and 387 atoms. Only the first frame is described.
        Assert.Equal(chains, string.Join(" ", complex.molecules[0].chains.Select(c => $"{c.name}:{c.residues.Count}:{c.residues.Sum(r => r.atoms.Count)}")));

        var atoms = Reading.ListAtoms(complex);
        // An empty text and a dot both mean that the atom has no alternate location.
        Assert.Equal(alternates, atoms.Count(atom => atom.alts is not ("" or ".")));
        Assert.All(atoms, atom => Assert.True(atom.element.known));
        // Sums over the atoms catch a lost, doubled or mirrored position without listing them; a
        // flipped x axis would turn the sign of this one.
        Assert.Equal(x, atoms.Sum(atom => (double)atom.GetSciencePosition().X), 0.001);
        Assert.Equal(y, atoms.Sum(atom => (double)atom.GetSciencePosition().Y), 0.001);
        Assert.Equal(z, atoms.Sum(atom => (double)atom.GetSciencePosition().Z), 0.001);
    }

    [Theory]
    [InlineData("3pqr.pdb")]
    [InlineData("3pqr.cif")]
    public void Declared_helices_and_strands_are_marked(string file)
    {
        var residues = TestFiles.Structure(file).molecules[0].chains[0].residues;
        // The first letter of each ss value stands for a residue, so the text covers the first
        // twenty residues of the first chain.
        Assert.Equal("CCCSSSCCSSSCCHHHHHCC", string.Concat(residues.Take(20).Select(residue => residue.ss.ToString()[0])));
    }
}
