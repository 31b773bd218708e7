using Ombrix.Core.MVC;
using Ombrix.UI.ExportPrompt;

namespace Ombrix.Molecular.AdvancedExporter.PDBMMCIF;

/// <summary>What the user has chosen for PDB and mmCIF files. It lasts as long as the program runs.</summary>
public sealed class State : Model
{
    static readonly WorldLocal<State> s_Instance = new(() => new());
    public static State Instance => s_Instance.Value;

    public readonly PropertyBool ReplaceBfactorOn = new();
    public readonly PropertyEnum<ExportUtils.EReplaceBfactor> ReplaceBfactorType = new();
    /// <summary>Writes a file for each group of frames.</summary>
    public readonly PropertyBool GroupByMetadataOn = new();
    public readonly PropertyEnum<ExportUtils.EGroupBy> GroupByMetadataType = new();
    public readonly PropertyBool ExportSelectedChainsOnly = new();
    public readonly PropertyBool ScaleBfactor = new();
    public readonly PropertyBool TERRecords = new();
}
