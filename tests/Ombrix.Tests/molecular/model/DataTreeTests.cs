/*
 * Pins down the rules of the Data tree: who owns an element, how bonds and interactions are listed
 * by their atoms, and how file coordinates relate to scene coordinates. The last tests cover the
 * conformer buffers, which must be filled and of equal length, and what a copied conformer shares
 * with its source.
 */
namespace Ombrix.Tests;

public class DataTreeTests
{
    [Fact]
    public void An_element_stays_with_its_first_owner()
    {
        Data.Complex first = new(), second = new();
        var molecule = new Data.Molecule();
        first.Add(molecule);
        // The molecule already has an owner, so this Add changes nothing, and neither does the
        // Remove by a complex that does not hold it.
        second.Add(molecule);
        second.Remove(molecule);

        Assert.Same(first, molecule.complex);
        Assert.Equal([molecule], first.molecules);
        Assert.Empty(second.molecules);

        // Only after its owner has let go can the molecule move to another complex.
        first.Remove(molecule);
        second.Add(molecule);
        Assert.Same(second, molecule.complex);
    }

    [Fact]
    public void A_bond_knows_its_older_atom_and_leaves_nothing_behind()
    {
        Data.Atom older = new("C"), younger = new("C");
        var residue = new Data.Residue("ala");
        // Both argument orders are tried. The atom created first must come out as atom1 either
        // way.
        foreach (var (a, b) in new[] { (older, younger), (younger, older) })
        {
            var bond = new Data.Bond(a, b);
            residue.Add(bond);
            Assert.Same(older, bond.atom1);
            Assert.Same(younger, bond.GetOtherAtom(older));
            Assert.Equal([bond], younger.bonds);

            // Discard must clear both atoms and the residue; a leftover from the first round would
            // also break the single-bond check in the second.
            bond.Discard();
            Assert.Empty(older.bonds);
            Assert.Empty(younger.bonds);
            Assert.Empty(residue.bonds);
        }
    }

    [Fact]
    public void File_and_scene_positions_mirror_each_other()
    {
        var atom = new Data.Atom("C");
        atom.SetSciencePosition(new(1, 2, 3));
        // The two systems differ in the sign of x, so the same flip leads back again.
        Assert.Equal(new Vector3(-1, 2, 3), atom.GetScenicPosition());

        // Half a turn about y, then a step to the scene's right, which is the file's left.
        var turned = Matrix4x4.CreateRotationY(MathF.PI) * Matrix4x4.CreateTranslation(5, 0, 0);
        // The file's (1, 2, 3) is (-1, 2, 3) in the scene, the half turn makes it (1, 2, -3), the
        // step (6, 2, -3), and going back to the file flips x to -6. The tolerance is needed
        // because MathF.PI is only near to pi.
        Assert.True(Vector3.Distance(new(-6, 2, -3), atom.GetSciencePositionTransformed(turned)) < 1e-5f);

        atom.SetScenicPosition(new(1, 2, 3));
        Assert.Equal(new Vector3(-1, 2, 3), atom.GetSciencePosition());
    }

    [Fact]
    public void Both_sides_of_an_interaction_list_it()
    {
        Data.Atom donor = new("N"), acceptor = new("O");
        var interaction = new Data.Interaction([donor], [acceptor]);
        Assert.Equal([interaction], donor.interactions);
        Assert.Equal([interaction], acceptor.interactions);
    }

    [Fact]
    public void Conformer_buffers_must_match()
    {
        // Assert.Throws accepts exactly ArgumentException, not a derived type, and the whole
        // message is compared, so adding a parameter name to the exception would break the test.
        static string MessageOf(Func<object> make) => Assert.Throws<ArgumentException>(make).Message;

        const string empty = "Conformer has empty buffers", uneven = "Conformer buffers must have the same size";
        Assert.Equal(empty, MessageOf(() => new Data.Conformer.Atom([], [], [])));
        Assert.Equal(uneven, MessageOf(() => new Data.Conformer.Atom(new bool[2], new Vector3[2], new Vector3[3])));
        Assert.Equal(empty, MessageOf(() => new Data.Conformer.Bond([], [])));
        Assert.Equal(uneven, MessageOf(() => new Data.Conformer.Bond(new bool[3], new byte[2])));
    }

    [Fact]
    public void Copied_conformers_are_independent()
    {
        var atom = new Data.Conformer.Atom(new bool[2], new Vector3[2], new Vector3[2]);
        var copy = new Data.Conformer.Atom(atom);
        copy.SetSciencePosition(1, new(2, 0, -1));
        // The position was set in file coordinates and is read in scene coordinates, hence -2. The
        // source keeps its zeros, so the copy has buffers of its own.
        Assert.Equal([default, new(-2, 0, -1)], copy.GetScenicPositions());
        Assert.Equal([default, default], atom.GetSciencePositions());

        var molecule = new Data.Conformer.Molecule(0, 1, ["first"], [new() { ["Energy"] = "-3" }]);
        var renamed = new Data.Conformer.Molecule(molecule);
        renamed.SetName(0, "second");
        Assert.Equal(["first"], molecule.GetNames());
        // The names are copied, but the dictionaries are shared: a change to an entry through one
        // conformer shows in the other.
        Assert.Same(molecule.GetAssociateds()[0], renamed.GetAssociateds()[0]);
    }
}
