using Ombrix.Molecular.Structure.Extension;
using Ombrix.Molecular.Volumetric;

namespace Ombrix.Molecular.Loader;

public static partial class Utils
{
    /// <summary>Joins a structure (the first part) with its density (the second) and its difference density (the third). Any part may be left out.</summary>
    public static void FinalizeEdm(Load.Result r1, Load.Result r2, Load.Result r3, List<Data.Complex>? c1, List<Data.Complex>? c2, List<Data.Complex>? c3,
        Exception? e1, Exception? e2, Exception? e3, LoadCallback done)
    {
        var error = e1 ?? e2 ?? e3;
        var structure = c1?.FirstOrDefault();
        var result = r1;
        if (error == null)
        {
            if (AddMap(ref structure, c2, VolumeType.Density)) result = r2;
            if (AddMap(ref structure, c3, VolumeType.DensityDiff)) result = r3;
            if (structure == null) error = new IO.InvalidDataException("Neither a structure nor a map could be loaded");
        }

        if (error != null)
        {
            done(Load.Result.Failure, null, error);
            return;
        }
        if (structure!.GetVolumes().Count > 0) ShowAsWire(structure);
        done(result, [structure], null);
    }

    static bool AddMap(ref Data.Complex? structure, List<Data.Complex>? maps, VolumeType type)
    {
        if (maps?.FirstOrDefault() is not { } map || map.GetVolumes() is not [var volume, ..]) return false;
        volume.volume.Type = type;
        if (structure == null) structure = map;
        else structure.AddVolume(volume);
        return true;
    }

    /// <summary>Thin lines let the map be seen around them. The map begins at the middle of the atoms.</summary>
    static void ShowAsWire(Data.Complex complex)
    {
        var sum = Vector3.Zero;
        int count = 0;
        foreach (var residue in Reading.GetResidues(complex))
        {
            residue.meta.ribboned = false;
            foreach (var atom in residue.atoms)
            {
                atom.meta.atomMode = Live.Atom.RenderMode.Wire;
                sum += atom.GetScenicPosition();
                count++;
            }
        }
        if (count > 0) complex.meta.mapMoverPosition = sum / count;
    }
}
