/*
 * Checks the last step of loading, where Utils joins what the separate readers delivered and hands
 * the outcome to a callback. FinalizeTraj puts a trajectory's frames on a topology, FinalizeSingle
 * passes or refuses complexes that came alone, and FinalizeEdm attaches density maps to a
 * structure. Carbons builds the small inputs, and Join wraps the trajectory call so that a test
 * can compare a plain pair of complex and error text.
 */
using Ombrix.Molecular.Loader;
using Ombrix.Molecular.Volumetric;

namespace Ombrix.Tests;

public class FinishingTests
{
    /// <summary>Ethane's carbons, 1.5 Å apart, or a trajectory of their positions.</summary>
    static Data.Complex Carbons(int count = 2, int frames = 0, int molecules = 1)
    {
        var complex = new Data.Complex();
        // Each molecule counts as a frame, so a count above one makes a complex with several
        // frames but no conformers.
        for (int m = 0; m < molecules; m++)
        {
            var molecule = new Data.Molecule();
            var chain = new Data.Chain();
            var residue = new Data.Residue();
            complex.Add(molecule);
            molecule.Add(chain);
            chain.Add(residue);
            // The arrays are as long as the trajectory but their entries stay null; the tests need
            // only the number of frames.
            if (frames > 0) molecule.conformer = new(0, frames, new string[frames], new Dictionary<string, string>[frames]);
            for (int i = 0; i < count; i++)
            {
                var atom = new Data.Atom("C") { name = $"C{i}" };
                atom.SetSciencePosition(new(1.5f * i, 0, 0));
                // The buffers hold only false and zero. Tests recognise the conformer by
                // reference, not by its contents.
                if (frames > 0) atom.conformer = new(new bool[frames], new Vector3[frames], new Vector3[frames]);
                residue.Add(atom);
            }
        }
        return complex;
    }

    static (Data.Complex? complex, string? error) Join(Data.Complex? topology, Data.Complex? trajectory, Exception? e1 = null, Exception? e2 = null)
    {
        (Data.Complex?, string?) outcome = default;
        // A missing topology is passed as null and a missing trajectory as an empty list, so both
        // forms of nothing are tried.
        Utils.FinalizeTraj(Load.Result.Success, Load.Result.Success, topology == null ? null : [topology], trajectory == null ? [] : [trajectory], e1, e2,
            (result, complexes, error) =>
            {
                // The result and the error must agree: success comes without an error, and a
                // failure always brings one.
                Assert.Equal(error == null, result == Load.Result.Success);
                outcome = (complexes?.Single(), error?.Message);
            }, null);
        return outcome;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_topology_takes_the_frames_of_its_trajectory(bool needsCoords)
    {
        var topology = Carbons();
        var residue = topology.molecules[0].chains[0].residues[0];
        topology.meta.needsCoords = needsCoords;
        // With needsCoords the topology has no bonds, and they must be found from the positions.
        // Otherwise it brings a double bond, which must survive.
        if (!needsCoords) residue.Add(new Data.Bond(residue.atoms[0], residue.atoms[1]) { kind = Data.Bond.Kind.CovalentDouble });

        // Sorting into chains has changed the order; the file's order counts.
        residue.atoms.Reverse();
        var trajectory = Carbons(frames: 3);
        var positions = trajectory.molecules[0].chains[0].residues[0].atoms;

        Assert.Same(topology, Join(topology, trajectory).complex);
        Assert.False(topology.meta.needsCoords);
        // After the reversal the first atom of the file is at index 1, and it must receive the
        // trajectory's first conformer. Matching by place in the list would swap the two.
        Assert.Same(positions[0].conformer, residue.atoms[1].conformer);
        Assert.Equal(3, topology.molecules[0].conformer!.GetMax());
        var bond = Assert.Single(residue.bonds);
        // The bond gets one entry per frame and exists in all three, although Carbons leaves the
        // atoms' own flags false.
        Assert.Equal([true, true, true], bond.conformer!.GetExists());
        // Carbons 1.5 Å apart give a single bond when bonds are computed, while the given double
        // bond keeps its order in each frame.
        Assert.All(bond.conformer.GetOrders(), order => Assert.Equal((byte)(needsCoords ? Data.Bond.Kind.CovalentSingle : Data.Bond.Kind.CovalentDouble), order));
    }

    [Fact]
    public void Parts_that_do_not_fit_are_refused()
    {
        Assert.Equal("Could not load topology file", Join(null, Carbons(frames: 2)).error);
        Assert.Equal("Could not load coordinate file", Join(Carbons(), null).error);
        // Two molecules are two frames, and a topology may have only one.
        Assert.Equal("Topology cannot have multiple frames", Join(Carbons(molecules: 2), Carbons(frames: 2)).error);
        // A trajectory has to arrive as one molecule with conformers; here it is two molecules
        // without any.
        Assert.Equal("Coordinates data is not valid", Join(Carbons(), Carbons(molecules: 2)).error);
        // Three atoms cannot take the positions of two.
        Assert.Equal("Topology doesn't match coordinates", Join(Carbons(3), Carbons(2, frames: 2)).error);
        // A reader's own error goes before the general message about a missing file, and the first
        // reader's before the second's.
        Assert.Equal("first", Join(null, null, new("first"), new("second")).error);
    }

    [Fact]
    public void A_file_that_needs_another_is_refused_alone()
    {
        var trajectory = Carbons(frames: 2);
        trajectory.meta.needsTopology = true;
        // One complex that needs a topology makes the whole load fail, even beside one that could
        // stand alone.
        Assert.Equal((Load.Result.Failure, "Loading this file require a topology file (it is coordinate only)"), Finish([Carbons(), trajectory]));
        Assert.Equal((Load.Result.Success, null), Finish([Carbons()]));

        static (Load.Result, string?) Finish(List<Data.Complex> complexes)
        {
            (Load.Result, string?) outcome = default;
            Utils.FinalizeSingle(Load.Result.Success, complexes, null, (result, _, error) => outcome = (result, error?.Message));
            return outcome;
        }
    }

    [Fact]
    public void Maps_join_their_structure()
    {
        Data.Complex structure = Carbons(), density = new(), difference = new();
        density.AddVolume(new Volume());
        difference.AddVolume(new Volume());

        List<Data.Complex>? joined = null;
        // The results and errors are the same in all three calls of this test, so the lists given
        // decide the outcome.
        Utils.FinalizeEdm(default, default, default, [structure], [density], [difference], null, null, null, (_, complexes, _) => joined = complexes);
        Assert.Same(structure, Assert.Single(joined!));
        // Both volumes were made alike; the list they arrive in decides their type.
        Assert.Equal([VolumeType.Density, VolumeType.DensityDiff], structure.GetVolumes().Select(pair => pair.volume.Type));
        // The atoms stand at x 0 and 1.5 in the file, so at 0 and -1.5 in the scene, whose middle
        // is -0.75.
        Assert.Equal(new(-0.75f, 0, 0), structure.meta.mapMoverPosition);
        var residue = structure.molecules[0].chains[0].residues[0];
        // A structure that comes with maps is shown as wires without a ribbon.
        Assert.False(residue.meta.ribboned);
        Assert.All(residue.atoms, atom => Assert.Equal(Live.Atom.RenderMode.Wire, atom.meta.atomMode));

        // Without a structure, the map's own complex is the result.
        Utils.FinalizeEdm(default, default, default, null, [density], null, null, null, null, (_, complexes, _) => joined = complexes);
        Assert.Same(density, Assert.Single(joined!));
        // With nothing to show, the call reports a failure with an error instead of an empty
        // success.
        Utils.FinalizeEdm(default, default, default, null, null, null, null, null, null, (result, _, error) => Assert.Equal((Load.Result.Failure, true), (result, error != null)));
    }
}
