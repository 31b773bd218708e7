/*
 * Covers the two ways to hold a trajectory: one molecule per frame, or one molecule whose atoms
 * and bonds carry conformers. Frame builds molecules from short texts and Outline writes them back
 * in nearly the same form, so whole structures can be compared as strings. The tests convert in
 * both directions, check when merging is declined, and then cover the thinning of long
 * trajectories and the data attached to frames.
 */
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Tests;

public class FramesTests
{
    /// <summary>A frame of one chain. Each residue is a text such as "ALA1:N,CA"; atoms are bonded in a row, and stand at x.</summary>
    static Data.Molecule Frame(float x, params string[] residues)
    {
        var molecule = new Data.Molecule { name = $"at {x}" };
        var chain = new Data.Chain { name = "A" };
        molecule.Add(chain);
        foreach (string text in residues)
        {
            // The name must have three letters, and the serial runs up to the colon: ALA1:N,CA is
            // residue ALA, serial 1, with atoms N and CA.
            var residue = new Data.Residue(text[..3]) { serial = int.Parse(text[3..text.IndexOf(':')]) };
            foreach (string name in text[(text.IndexOf(':') + 1)..].Split(','))
            {
                var atom = new Data.Atom("C") { name = name };
                // The count is taken before the atom is added, so y is the atom's index in its
                // residue and x tells the frame.
                atom.SetSciencePosition(new(x, residue.atoms.Count, 0));
                residue.Add(atom);
                // The pattern needs at least two atoms, so the first adds no bond and three atoms
                // in a row get two.
                if (residue.atoms is [.., var before, _]) residue.Add(new Data.Bond(before, atom));
            }
            chain.Add(residue);
        }
        return molecule;
    }

    /// <summary>
    /// The number after the slash is the bond count, as in ALA1:N,CA,C/2.
    /// </summary>
    static string Outline(Data.Molecule molecule) => string.Join(" ", molecule.chains.SelectMany(chain => chain.residues).Select(residue =>
        $"{residue.name}{residue.serial}:{string.Join(",", residue.atoms.Select(atom => atom.name))}/{residue.bonds.Count}"));

    [Fact]
    public void Frames_of_one_structure_become_conformers_and_frames_again()
    {
        // The third frame lacks atom C, and with it the bond from CA to C.
        var complex = Sketch.Frames(Frame(0, "ALA1:N,CA,C", "HOH2:O"), Frame(5, "ALA1:N,CA,C", "HOH2:O"), Frame(9, "ALA1:N,CA", "HOH2:O"));
        complex.molecules[1].chains[0].residues[0].bonds[0].kind = Data.Bond.Kind.CovalentDouble;

        var merged = Conformers.ConvertToConformers(complex);
        var molecule = Assert.Single(merged.molecules);
        var residue = molecule.chains[0].residues[0];
        // The merged molecule holds each atom that occurs in some frame, so C is there although
        // one frame lacks it.
        Assert.Equal("ALA1:N,CA,C/2 HOH2:O/0", Outline(molecule));
        Assert.Equal([true, true, false], residue.atoms[2].conformer!.GetExists());
        // Where an atom is missing, its position stays zero; the exists flags tell this from a
        // real atom at the origin.
        Assert.Equal([new(0, 2, 0), new(5, 2, 0), default], residue.atoms[2].conformer!.GetSciencePositions());
        Assert.Equal([true, true, false], residue.bonds[1].conformer!.GetExists());
        // The double bond was set in the second frame only, so the order is kept per frame.
        Assert.Equal([1, 2, 1], residue.bonds[0].conformer!.GetOrders());

        // Another frame is made current first, to show that spreading out the frames leaves the
        // selection as it was.
        molecule.conformer!.SetCurrent(1);
        var frames = Conformers.ConvertToFrames(merged).molecules;
        Assert.Equal(1, molecule.conformer.GetCurrent());
        Assert.Equal(complex.molecules.Select(frame => frame.name), frames.Select(frame => frame.name));
        // Each frame gets back just its own atoms and bonds, so the third is again without C.
        Assert.Equal(complex.molecules.Select(Outline), frames.Select(Outline));
        Assert.Equal(Data.Bond.Kind.CovalentDouble, frames[1].chains[0].residues[0].bonds[0].kind);
        Assert.Equal(new(5, 1, 0), frames[1].chains[0].residues[0].atoms[1].GetSciencePosition());
    }

    [Fact]
    public void Equal_names_stay_apart()
    {
        string[] residues = ["LIG1:H,H", "LIG1:H"];
        var complex = Conformers.ConvertToConformers(Sketch.Frames(Frame(0, residues), Frame(1, residues)));
        // The second H of a residue is renamed H2, and a second residue with the same name and
        // serial stays a residue of its own. Without this, atoms could not be matched between
        // frames by name.
        Assert.Equal("LIG1:H,H2/1 LIG1:H/0", Outline(Assert.Single(complex.molecules)));
    }

    [Fact]
    public void Frames_with_little_in_common_stay_frames()
    {
        var same = Sketch.Frames(Frame(0, "ALA1:CA"));
        // A single frame has nothing to be merged with, and the same object comes back.
        Assert.Same(same, Conformers.ConvertToConformers(same));

        static string[] Residues(int from) => [.. Enumerable.Range(from, 6).Select(number => $"ALA{number}:CA")];
        // Residues 1 to 6 and 4 to 9 share three of six, which is too little to merge, so the
        // input itself is returned.
        var different = Sketch.Frames(Frame(0, Residues(1)), Frame(0, Residues(4)));
        Assert.Same(different, Conformers.ConvertToConformers(different));
        var alike = Sketch.Frames(Frame(0, Residues(1)), Frame(0, Residues(1)));
        Assert.Single(Conformers.ConvertToConformers(alike).molecules);
    }

    /// <summary>
    /// Every n-th frame is kept, with n the frame count over the limit, rounded up. For 2500 frames
    /// and a limit of 1000, n is 3, which leaves frames 0, 3, 6 and so on, 834 in all.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "")]
    [InlineData(1000, 1000, "0 1 2")]
    [InlineData(1001, 501, "0 2 4")]
    [InlineData(2500, 834, "0 3 6")]
    public void Long_trajectories_are_thinned(int frames, int kept, string first)
    {
        var complex = Sketch.Frames(Enumerable.Range(0, frames).Select(i => new Data.Molecule { name = $"{i}" }));
        Assert.Equal(kept, Sampling.LimitFrameCount(complex, 1000).molecules.Count);
        // This reads the complex passed in, not the return value, so the thinning has to happen in
        // place.
        Assert.Equal(first, string.Join(" ", complex.molecules.Take(3).Select(molecule => molecule.name)));
    }

    [Fact]
    public void Data_of_the_frames_is_listed_in_the_remarks()
    {
        var complex = Sketch.Frames(new Data.Molecule(new() { ["Energy"] = "-3" }), new Data.Molecule(new() { ["Score"] = "1" }));
        Metas.Uniformize(complex);
        // The remarks list the keys of all frames together, though each frame brought only one,
        // plus Index, Notes and Ranking.
        Assert.Equal(["Energy", "Index", "Notes", "Ranking", "Score"], complex.remarks.Keys.Order());
        // Uniformize numbers the frames from zero.
        Assert.Equal(["0", "1"], complex.molecules.Select(molecule => molecule.associated["Index"]));
    }
}
