using Ombrix.Molecular.Computations;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Formats;

/// <summary>The road from a file to a finished complex, for formats that hold atoms in models and no bonds.</summary>
static class StructureLoading
{
    /// <summary>Longer trajectories are thinned to at most as many frames.</summary>
    public const int MaxFrames = 1000;

    /// <summary>Null, with the error, when the file can't be read.</summary>
    public delegate TContent? Parse<TContent>(string path, out Exception? error);

    /// <summary>Keeps to <see cref="StructureReader"/>.</summary>
    public static bool Run<TContent>(string? name, string path, Parse<TContent> parse, Func<TContent, Data.Complex> structure,
        out Data.Complex? result, out Exception? ex, LoadProgress? progress) where TContent : class, IFileContent
    {
        result = null;

        progress?.Invoke(0, LoadSteps.Parsing);
        if (parse(path, out var error) is not { } content)
        {
            ex = ParsingFailed(error);
            return false;
        }

        progress?.Invoke(1 / 6f, LoadSteps.Structuring);
        if (content.AtomCount == 0)
        {
            ex = HasNoAtoms(path, content);
            return false;
        }
        var complex = structure(content);
        if (name != null) complex.name = name;

        progress?.Invoke(1 / 3f, LoadSteps.LimitingFrames);
        complex = Sampling.LimitFrameCount(complex, MaxFrames);
        new Bonding(complex, content.AtomCount).ComputeSync((fraction, step) => progress?.Invoke((fraction + 3) / 6, LoadSteps.Bonding + step));
        progress?.Invoke(2 / 3f, LoadSteps.Metas);
        complex = Metas.Uniformize(complex);
        progress?.Invoke(5 / 6f, LoadSteps.Conformers);
        result = Conformers.ConvertToConformers(complex);
        progress?.Invoke(1, LoadSteps.Finishing);
        ex = null;
        return true;
    }

    public static Exception ParsingFailed(Exception? cause) => new IO.InvalidDataException($"Parsing failed: {cause?.Message}", cause);

    /// <summary>A file of another kind, or one that was cut short, mostly comes to this.</summary>
    public static Exception HasNoAtoms(string path, IFileContent content) => new IO.InvalidDataException(
        $"Structuring failed: there are no atoms in {IO.Path.GetFileName(path)}{(content.FirstSkipped is { } line ? $" ({line})" : "")}");
}
