/*
 * Compares the states that Hybridization gives to heavy atoms with expected ones. Connectivity
 * supplies the bonds, which are added without a stated order, and RingFinder the rings where a
 * case asks for them.
 */
using Ombrix.Molecular.Computations;

namespace Ombrix.Tests;

public class HybridizationTests
{
    // The states of the heavy atoms, in their order in the file.
    [Theory]
    [InlineData("acetonitrile", true, "SP3 SP SP")]
    [InlineData("acetamide", true, "SP3 SP2 SP SP2")]
    [InlineData("benzene", true, "SP2 SP2 SP2 SP2 SP2 SP2")]
    [InlineData("cyclohexane", true, "SP2 SP2 SP2 SP2 SP2 SP2")]
    [InlineData("cyclohexane", false, "SP3 SP3 SP3 SP3 SP3 SP3")]
    public void Hybridization_follows_from_angles_rings_and_neighbours(string molecule, bool knowsRings, string states)
    {
        var atoms = Sketch.Molecule(molecule);
        var complex = Sketch.Complex(atoms);
        foreach (var (atom1, atom2) in new Connectivity(complex).GetConnectionList()) atom1.residue!.Add(new Data.Bond(atom1, atom2));

        // Null means that no rings are known. Cyclohexane is expected as SP2 with its ring and as
        // SP3 without.
        var hybridization = new Hybridization(complex, knowsRings ? RingFinder.FindRings(complex) : null);
        Assert.Equal(states, string.Join(" ", atoms.Where(atom => atom.element.symbol != "H").Select(hybridization.GetHybridization)));
    }
}
