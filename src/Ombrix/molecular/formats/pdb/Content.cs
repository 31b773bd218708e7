namespace Ombrix.Molecular.Formats.PDB;

/// <summary>What a PDB file says, record by record. The structure is made from it later.</summary>
public sealed partial class Content : IFileContent
{
    /// <summary>Title-section records by name and REMARK records by number; several lines are joined by "\n".</summary>
    public readonly Dictionary<string, string> remarks = [];
    public readonly List<CompndRecord> compnds = [];
    public readonly List<CrystRecord> crysts = [];
    public readonly List<MtrixRecord> mtrixs = [];
    public readonly List<OrigxRecord> origxs = [];
    public readonly List<ScaleRecord> scales = [];
    public readonly List<HelixRecord> helixs = [];
    public readonly List<SheetRecord> sheets = [];
    public readonly List<TerRecord> ters = [];
    public readonly List<AtomRecord> atoms = [];
    /// <summary>The models counted. An END record counts as the start of another one, which then stays empty.</summary>
    public int ModelCount;
    public int AtomCount => atoms.Count;
    public string? FirstSkipped { get; internal set; }
}
