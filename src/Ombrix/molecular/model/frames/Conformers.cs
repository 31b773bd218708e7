namespace Ombrix.Molecular.Structure.Extension;

/// <summary>
/// A complex holds several states of a structure as frames, a molecule each, or as conformers: one molecule whose atoms
/// and bonds know their position, order and existence in every state. These turn one into the other.
/// </summary>
public static class Conformers
{
    /// <summary>The same complex when it has one frame, or frames that have too little in common.</summary>
    public static Data.Complex ConvertToConformers(Data.Complex complex)
    {
        if (complex.molecules.Count < 2 || Config.getBool("mol-conformers-disabled", "false")) return complex;
        var merge = new ConformerMerge(complex);
        return merge.IsAlike || Config.getBool("mol-conformers-always", "false") ? merge.Result : complex;
    }

    public static List<Data.Complex> ConvertAllToConformers(List<Data.Complex> complexes) => complexes.ConvertAll(ConvertToConformers);

    public static Data.Complex ConvertToFrames(Data.Complex complex)
    {
        var result = Copy.ShallowCopy(complex, includeMeta: true);
        foreach (var molecule in complex.molecules)
        {
            int shown = Copy.GetCurrent(molecule);
            for (int i = 0; i < (molecule.conformer?.GetMax() ?? 1); i++)
            {
                molecule.conformer?.SetCurrent(i);
                result.Add(Copy.DeepCopy(molecule, includeMeta: true, includeConformer: false));
            }
            molecule.conformer?.SetCurrent(shown);
        }
        return result;
    }

    /// <summary>Gives the atom its present position in every conformer.</summary>
    /// <param name="existingFrame">The one conformer in which the atom exists; -1 for all.</param>
    public static void Stretch(Data.Atom atom, int conformerCount, int existingFrame)
    {
        var science = new Vector3[conformerCount];
        var scenic = new Vector3[conformerCount];
        Array.Fill(science, atom.GetSciencePosition());
        Array.Fill(scenic, atom.GetScenicPosition());
        atom.conformer = new(Existence(conformerCount, existingFrame), science, scenic);
    }

    /// <inheritdoc cref="Stretch(Data.Atom, int, int)"/>
    public static void Stretch(Data.Bond bond, int conformerCount, int existingFrame)
    {
        var orders = new byte[conformerCount];
        Array.Fill(orders, (byte)bond.kind);
        bond.conformer = new(Existence(conformerCount, existingFrame), orders);
    }

    static bool[] Existence(int count, int existingFrame)
    {
        var exists = new bool[count];
        if (existingFrame < 0) Array.Fill(exists, true);
        else exists[existingFrame] = true;
        return exists;
    }
}
