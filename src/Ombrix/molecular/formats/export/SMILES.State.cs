using Ombrix.Core.MVC;
using Ombrix.UI.ExportPrompt;

namespace Ombrix.Molecular.AdvancedExporter.SMILES;

/// <summary>What the user has chosen for SMILES files. It lasts as long as the program runs.</summary>
public sealed class State : Model
{
    static readonly WorldLocal<State> s_Instance = new(() => new());
    public static State Instance => s_Instance.Value;

    public readonly PropertyEnum<ExportUtils.ESmilesType> FileType = new();
}
