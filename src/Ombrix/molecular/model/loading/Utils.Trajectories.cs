/*
 * Makes one complex out of two loads: the topology gives the atoms and their tree, the trajectory
 * gives positions and conformers. FinalizeTraj passes on an earlier load error, or lets Join check
 * and merge the two, and reports either outcome through the callback. Join pairs atoms by the
 * order of their creation, so both files must list the same atoms in the same order; only the
 * counts are compared.
 */
using Ombrix.Molecular.Computations;
using Ombrix.Molecular.Formats;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Loader;

public static partial class Utils
{
    /// <summary>Joins a topology (the first part) with the coordinates of its trajectory (the second).</summary>
    public static void FinalizeTraj(Load.Result r1, Load.Result r2, List<Data.Complex>? c1, List<Data.Complex>? c2,
        Exception? e1, Exception? e2, LoadCallback done, LoadProgress? progress)
    {
        Data.Complex? complex = null;
        var error = e1 ?? e2;
        try
        {
            if (error == null) complex = Join(c1, c2, progress);
        }
        catch (Exception e)
        {
            error = e;
        }
        // Stands outside the try, so an exception from the callback is not taken for a failed join
        // and reported by a second call.
        if (complex != null) done(Load.Result.Success, [complex], null);
        else done(Load.Result.Failure, null, error);
    }

    static Data.Complex Join(List<Data.Complex>? topologies, List<Data.Complex>? trajectories, LoadProgress? progress)
    {
        if (topologies is not { Count: > 0 }) throw new IO.InvalidDataException("Could not load topology file");
        if (trajectories is not { Count: > 0 }) throw new IO.InvalidDataException("Could not load coordinate file");
        if (topologies is not [{ molecules: [var topology] } complex]) throw new IO.InvalidDataException("Topology cannot have multiple frames");
        if (trajectories is not [{ molecules: [var trajectory] } coordinates]) throw new IO.InvalidDataException("Coordinates data is not valid");

        var atoms = AtomsInFileOrder(complex);
        var positions = AtomsInFileOrder(coordinates);
        if (atoms.Count != positions.Count) throw new IO.InvalidDataException("Topology doesn't match coordinates");
        // Without a conformer there is just one set of positions, which is accepted only for a
        // topology that needs coordinates.
        if (trajectory.conformer == null && !complex.meta.needsCoords) throw new IO.InvalidDataException("The trajectory has only one frame");

        topology.conformer = trajectory.conformer;
        foreach (var (atom, position) in atoms.Zip(positions))
        {
            atom.conformer = position.conformer;
            // Positions must be set before the bonding below is computed.
            atom.SetSciencePosition(position.GetSciencePosition());
        }

        // Atoms move and bonds stay: those of the first frame hold for all, and no frame needs atoms of its own.
        if (complex.meta.needsCoords)
            new Bonding(complex, atoms.Count).ComputeSync((fraction, step) => progress?.Invoke(fraction, LoadSteps.Bonding + step));
        if (topology.conformer is { } frames)
            foreach (var bond in Reading.GetResidues(complex).SelectMany(residue => residue.bonds))
                Conformers.Stretch(bond, frames.GetMax(), existingFrame: -1);

        // FinalizeSingle refuses a complex with either flag set; this one now has both halves.
        complex.meta.needsTopology = complex.meta.needsCoords = false;
        return complex;
    }

    /// <summary>Readers sort atoms into residues and chains, but create them in the order of the file.</summary>
    static List<Data.Atom> AtomsInFileOrder(Data.Complex complex)
    {
        var atoms = Reading.ListAtoms(complex);
        // A sort may compare an atom with itself, which must give 0; otherwise the older atom goes
        // first.
        atoms.Sort((a, b) => a == b ? 0 : a.IsOlderThan(b) ? -1 : 1);
        return atoms;
    }
}
