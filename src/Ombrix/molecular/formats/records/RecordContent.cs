namespace Ombrix.Molecular.Formats;

/// <summary>What every file of PDB-like records holds.</summary>
public abstract class RecordContent : IFileContent
{
    /// <summary>Title-section records by name and REMARK records by number; several lines are joined by "\n".</summary>
    public readonly Dictionary<string, string> remarks = [];
    /// <summary>The models counted. An END record counts as the start of another one, which then stays empty.</summary>
    public int ModelCount;

    public abstract int AtomCount { get; }
    public string? FirstSkipped { get; internal set; }
}
