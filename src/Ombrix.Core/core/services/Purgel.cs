using Ombrix.Core.Buffers;

namespace Ombrix.Core;

/// <summary>Frees memory when the system runs short of it.</summary>
public sealed class Purgel : Behaviour
{
    private const int UndoStepsKept = 15;

    private static readonly WorldLocal<Delegates.Function<bool, int>?> s_CullHistory = new(() => null);

    /// <summary>Shortens the undo history to its newest steps, and tells whether it was longer.</summary>
    public static Delegates.Function<bool, int>? CullHistory
    {
        get => s_CullHistory.Value;
        set => s_CullHistory.Value = value;
    }

    public static void Collect()
    {
        Logs.debugOnChannelNoReport("Memory Cleaner", "Cleaning Memory");
        if (CullHistory is { } cull && !cull(UndoStepsKept)) cull(0);
        ArrayPool<byte>.Shared.FreeMemory();
        foreach (var lists in ListPool.GetLists()) lists.FreeMemory();
        GC.Collect();                                         // the engine frees what lies on the GPU once nothing refers to it
    }

    protected override void OnFirstFrame() => World.LowMemory += Collect;

    protected override void OnDestroyed() => World.LowMemory -= Collect;
}
