using Ombrix.Core.MVC;
using Ombrix.UI.ExportPrompt;

namespace Ombrix.Molecular.AdvancedExporter.SDF;

/// <summary>What the user has chosen for SDF files. It lasts as long as the program runs.</summary>
public sealed class State : Model
{
    static readonly WorldLocal<State> s_Instance = new(() => new());
    public static State Instance => s_Instance.Value;

    /// <summary>Writes a file for each group of frames.</summary>
    public readonly PropertyBool GroupByMetadataOn = new();
    public readonly PropertyEnum<ExportUtils.EGroupBy> GroupByMetadataType = new();
    /// <summary>Writes a file for each chosen frame.</summary>
    public readonly PropertyBool ExportFramesSeparately = new();
    public readonly PropertyBool ExportSelectedChainsOnly = new();
    /// <summary>Leaves out hydrogens and atoms with free valences.</summary>
    public readonly PropertyBool OmitHLPAtoms = new();
}
