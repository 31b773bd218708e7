using Ombrix.Molecular.Formats;
using MmcifOptions = Ombrix.Molecular.Formats.MMCIF.Save.Options;
using PdbMmcifState = Ombrix.Molecular.AdvancedExporter.PDBMMCIF.State;
using PdbOptions = Ombrix.Molecular.Formats.PDB.Save.Options;
using SdfState = Ombrix.Molecular.AdvancedExporter.SDF.State;

namespace Ombrix.UI.ExportPrompt;

/// <summary>The choices of an export, and what they mean to the writers.</summary>
public static partial class ExportUtils
{
    /// <summary>The names in lower case are file extensions.</summary>
    public enum EExportFormat { PDB, SDF, MMCIF, SMILES }

    /// <summary>The charge that takes the place of B-factors.</summary>
    public enum EReplaceBfactor { Partial_Charge, Formal_Charge }

    /// <summary>What the frames of one file have in common.</summary>
    public enum EGroupBy { Rank, Name }

    /// <summary>The names in lower case are file extensions; the content is the same.</summary>
    public enum ESmilesType { SMILES, SMI, CVS, TXT }

    public static PdbOptions GenerateOptionsPDB(List<int> frames) => GenerateOptions<PdbOptions>(frames);

    public static MmcifOptions GenerateOptionsMMCIF(List<int> frames) => GenerateOptions<MmcifOptions>(frames);

    /// <summary>Whether the user wants a file for each group of frames of this kind.</summary>
    public static bool IsGroupingByType(EExportFormat format, EGroupBy groupBy) => format switch
    {
        EExportFormat.PDB or EExportFormat.MMCIF => PdbMmcifState.Instance is var state && state.GroupByMetadataOn.Get() && state.GroupByMetadataType.Get() == (int)groupBy,
        EExportFormat.SDF => SdfState.Instance is var state && state.GroupByMetadataOn.Get() && state.GroupByMetadataType.Get() == (int)groupBy,
        _ => false,
    };

    static TOptions GenerateOptions<TOptions>(List<int> frames) where TOptions : SaveOptions, new()
    {
        var state = PdbMmcifState.Instance;
        var charge = state.ReplaceBfactorOn.Get() ? (EReplaceBfactor?)state.ReplaceBfactorType.Get() : null;
        return new()
        {
            replaceBfactorWithPartialCharge = charge == EReplaceBfactor.Partial_Charge,
            replaceBfactorWithFormalCharge = charge == EReplaceBfactor.Formal_Charge,
            exportSelectedChainsOnly = state.ExportSelectedChainsOnly.Get(),
            scaleBfactor = state.ScaleBfactor.Get(),
            terRecords = state.TERRecords.Get(),
            onlyIncludeSpecificFrames = true,
            onlyIncludeTheseFrames = frames,
        };
    }
}
