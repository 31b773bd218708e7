/*
 * Checks that settings held in the PDB/mmCIF and SDF state singletons turn into writer options and
 * grouping answers. Each test first enters a fresh World, then changes the state with Set and asks
 * the static export helpers for the result.
 */
using PdbMmcifState = Ombrix.Molecular.AdvancedExporter.PDBMMCIF.State;
using SdfState = Ombrix.Molecular.AdvancedExporter.SDF.State;
using static Ombrix.UI.ExportPrompt.ExportUtils;

namespace Ombrix.Tests;

public class ExportOptionsTests
{
    [Fact]
    public void The_users_choices_reach_the_writers()
    {
        using var world = new World();
        using var _ = world.Enter();
        var state = PdbMmcifState.Instance;
        // Formal charge is picked while the replacement switch is still off, so both replace flags
        // stay false until ReplaceBfactorOn is set below.
        state.ReplaceBfactorType.Set((int)EReplaceBfactor.Formal_Charge);

        var options = GenerateOptionsMMCIF([2, 5]);
        Assert.False(options.replaceBfactorWithPartialCharge || options.replaceBfactorWithFormalCharge || options.scaleBfactor || options.terRecords || options.exportSelectedChainsOnly);
        Assert.True(options.onlyIncludeSpecificFrames);
        Assert.Equal([2, 5], options.onlyIncludeTheseFrames!);

        int version = state.GetVersion();
        // One Set call raises the version by one, so these four add exactly 4.
        foreach (var property in new[] { state.ReplaceBfactorOn, state.ScaleBfactor, state.TERRecords, state.ExportSelectedChainsOnly }) property.Set(true);
        Assert.Equal(version + 4, state.GetVersion());
        var pdb = GenerateOptionsPDB([0]);
        Assert.True(pdb is { replaceBfactorWithFormalCharge: true, replaceBfactorWithPartialCharge: false, scaleBfactor: true, terRecords: true, exportSelectedChainsOnly: true });
    }

    [Fact]
    public void Frames_are_grouped_by_what_the_format_was_set_to()
    {
        using var world = new World();
        using var _ = world.Enter();
        SdfState.Instance.GroupByMetadataOn.Set(true);
        SdfState.Instance.GroupByMetadataType.Set((int)EGroupBy.Name);

        Assert.True(IsGroupingByType(EExportFormat.SDF, EGroupBy.Name));
        Assert.False(IsGroupingByType(EExportFormat.SDF, EGroupBy.Rank));
        // MMCIF answers no although SDF groups, because each format has its own setting.
        Assert.False(IsGroupingByType(EExportFormat.MMCIF, EGroupBy.Rank));
    }
}
