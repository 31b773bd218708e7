using Ombrix.Molecular.Computations;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Formats.MMCIF;

/// <summary>The road from an mmCIF file to finished complexes, one for each data block.</summary>
public static class Load
{
    /// <summary>Keeps to <see cref="StructureReader"/>, with a list of complexes.</summary>
    /// <param name="name">Names the complex of a file that gives none; blocks keep their own names.</param>
    public static bool fromFile(string? name, string path, out List<Data.Complex>? result, out Exception? ex, LoadProgress? progress)
    {
        result = null;

        progress?.Invoke(0, LoadSteps.Parsing);
        if (Parse.parseFile(path, name ?? "", out var error) is not { } blocks)
        {
            ex = StructureLoading.ParsingFailed(error);
            return false;
        }

        progress?.Invoke(1 / 6f, LoadSteps.Structuring);
        // Beside the structure there are often blocks about the article, the measurement or the restraints.
        var contents = blocks.FindAll(block => block.AtomCount > 0);
        if (contents.Count == 0)
        {
            ex = StructureLoading.HasNoAtoms(path, blocks[0]);
            return false;
        }
        List<Data.Complex> complexes;
        try
        {
            complexes = Structured.structure(contents);
        }
        catch (Exception e) when (e is IO.InvalidDataException or ArgumentException)
        {
            Logs.exception("Could not structure mmcif file:", path, e);
            ex = new IO.InvalidDataException($"Structuring failed: {e.Message}", e);
            return false;
        }

        progress?.Invoke(1 / 3f, LoadSteps.LimitingFrames);
        foreach (var complex in complexes) Sampling.LimitFrameCount(complex, StructureLoading.MaxFrames);

        for (int i = 0; i < complexes.Count; i++)
        {
            string title = $"({i}/{complexes.Count}) {LoadSteps.Bonding}";
            new Bonding(complexes[i], contents[i].AtomCount).ComputeSync((fraction, step) => progress?.Invoke((fraction + 3) / 6, title + step));
        }

        progress?.Invoke(2 / 3f, "Reading meta information ...");
        Metas.Uniformize(complexes);
        progress?.Invoke(5 / 6f, LoadSteps.Conformers);
        result = Conformers.ConvertAllToConformers(complexes);
        progress?.Invoke(1, LoadSteps.Finishing);
        ex = null;
        return true;
    }
}
