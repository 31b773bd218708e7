namespace Ombrix.Molecular.Structure.Extension;

public static class Sampling
{
    /// <summary>Thins the frames to at most <paramref name="max"/> by keeping every so many, from the first on.</summary>
    public static Data.Complex LimitFrameCount(Data.Complex complex, int max)
    {
        int step = Math.Max(1, (complex.molecules.Count + max - 1) / max);
        foreach (var (i, molecule) in complex.molecules.Index())
            if (i % step != 0) molecule.complex = null;
        complex.molecules.RemoveAll(molecule => molecule.complex == null);
        return complex;
    }
}
