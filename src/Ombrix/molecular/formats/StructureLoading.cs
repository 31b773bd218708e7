using Ombrix.Molecular.Computations;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Formats;

/// <summary>The road from a file to a finished complex, for formats that hold atoms in models and no bonds.</summary>
static class StructureLoading
{
    /// <summary>Longer trajectories are thinned to at most as many frames.</summary>
    public const int MaxFrames = 1000;

    /// <summary>Keeps to <see cref="StructureReader"/>.</summary>
    /// <param name="parse">Null when the file can't be read.</param>
    /// <param name="structure">Makes the complex and tells how many atoms the file has.</param>
    public static bool Run<TContent>(string? name, string path, Func<string, TContent?> parse, Func<TContent, (Data.Complex complex, int atomCount)> structure,
        out Data.Complex? result, out Exception? ex, LoadProgress? progress) where TContent : class
    {
        (result, ex) = (null, null);

        progress?.Invoke(0, LoadSteps.Parsing);
        if (parse(path) is not { } content)
        {
            ex = new IO.InvalidDataException("Parsing failed");
            return false;
        }

        progress?.Invoke(1 / 6f, LoadSteps.Structuring);
        var (complex, atomCount) = structure(content);
        if (atomCount == 0) Logs.warning("There are no atoms in", path);
        if (name != null) complex.name = name;

        progress?.Invoke(1 / 3f, LoadSteps.LimitingFrames);
        complex = Sampling.LimitFrameCount(complex, MaxFrames);
        new Bonding(complex, atomCount).ComputeSync((fraction, step) => progress?.Invoke((fraction + 3) / 6, LoadSteps.Bonding + step));
        progress?.Invoke(2 / 3f, LoadSteps.Metas);
        complex = Metas.Uniformize(complex);
        progress?.Invoke(5 / 6f, LoadSteps.Conformers);
        result = Conformers.ConvertToConformers(complex);
        progress?.Invoke(1, LoadSteps.Finishing);
        return true;
    }
}
