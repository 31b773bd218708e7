using System.Text;

namespace Ombrix.Molecular.Formats.PDB;

/// <summary>
/// Writes a complex, each frame as a model of its own. The format has room for 80 chains: where a frame has more, or none,
/// nothing is written, the log says why, and the result is null.
/// </summary>
public static partial class Save
{
    const int MaxChains = 80;

    public delegate void SavedCallback(Result? result);

    /// <summary>Writes on a worker and calls back on the main thread. The complex must stay as it is until then.</summary>
    public static void ToFileInThread(string path, Data.Complex complex, Options? options = null, SavedCallback? callback = null)
    {
        var job = Async.runInThread(job => job.pushEvent("PDBSaved", ToFile(path, complex, options)));
        job.onEvent("PDBSaved", result => callback?.Invoke((Result?)result));
    }

    /// <inheritdoc cref="ToFileInThread"/>
    public static void ToBytesInThread(Data.Complex complex, Action<byte[]?>? callback = null, Options? options = null)
    {
        var job = Async.runInThread(job => job.pushEvent("PDBSaved", ToData(complex, options)));
        job.onEvent("PDBSaved", bytes => callback?.Invoke((byte[]?)bytes));
    }

    public static Result? ToFile(string path, Data.Complex complex, Options? options = null)
    {
        var text = new StringBuilder();
        var result = SaveContent(text, complex, options);
        if (result != null) File.writeFileOverride(path, text.ToString());
        return result;
    }

    public static string? ToString(Data.Complex complex, Options? options = null)
    {
        var text = new StringBuilder();
        return SaveContent(text, complex, options) == null ? null : text.ToString();
    }

    /// <summary>The text in ASCII; other characters become "?".</summary>
    public static byte[]? ToData(Data.Complex complex, Options? options = null) =>
        ToString(complex, options) is { } text ? Encoding.ASCII.GetBytes(text) : null;

    public static Result? SaveContent(StringBuilder lines, Data.Complex complex, Options? options = null)
    {
        if (complex.molecules.Count == 0) throw new ArgumentException("There is no molecule to write");
        options ??= new();
        var selection = new SaveSelection(complex, options);
        int only = options.onlyIncludeSpecificFrames ? options.onlyIncludeSpecificFrameNumber : -1;
        var molecules = selection.Molecules().Where(molecule => only < 0 || complex.molecules.IndexOf(molecule) == only).ToList();
        if (molecules.Find(molecule => molecule.chains.Count is 0 or > MaxChains) is { } illegal)
        {
            Logs.error("Illegal chain data", illegal.chains.Count, $"chains; a PDB file has room for 1 to {MaxChains}");
            return null;
        }

        TitleSection.Append(lines, complex, molecules.Count);
        var letters = new ChainLetters(complex.molecules.SelectMany(molecule => molecule.chains));
        if (molecules is [var first, ..]) SecondaryStructureSection.Append(lines, selection.Chains(first), letters);
        var writer = new ModelWriter(lines, selection, letters, options);
        for (int i = 0; i < molecules.Count; i++) writer.Append(molecules[i], i + 1);
        return writer.Result;
    }
}
