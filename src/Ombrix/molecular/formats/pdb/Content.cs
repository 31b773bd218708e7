namespace Ombrix.Molecular.Formats.PDB;

/// <summary>What a PDB file says, record by record. The structure is made from it later.</summary>
public sealed partial class Content : RecordContent
{
    public readonly List<CompndRecord> compnds = [];
    public readonly List<CrystRecord> crysts = [];
    public readonly List<MtrixRecord> mtrixs = [];
    public readonly List<OrigxRecord> origxs = [];
    public readonly List<ScaleRecord> scales = [];
    public readonly List<HelixRecord> helixs = [];
    public readonly List<SheetRecord> sheets = [];
    public readonly List<TerRecord> ters = [];
    public readonly List<AtomRecord> atoms = [];

    public override int AtomCount => atoms.Count;
}
