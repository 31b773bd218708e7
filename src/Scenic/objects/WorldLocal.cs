using System.Threading;

namespace Scenic;

/// <summary>
/// A static value of which each world has its own: <c>static readonly WorldLocal&lt;Node?&gt; s_Root = new(() => null)</c>.
/// Code that runs in no world shares one value of its own.
/// </summary>
public sealed class WorldLocal<T>(Func<T> create)
{
    private readonly int _slot = WorldLocals.NewSlot();

    public T Value
    {
        get => Cell().Value;
        set => Cell().Value = value;
    }

    /// <summary>The place of the value itself, for counters and structs changed where they are.</summary>
    public ref T Ref => ref Cell().Value;

    private Cell<T> Cell()
    {
        var locals = World.Current?.Locals ?? WorldLocals.Worldless;
        return locals.Find(_slot) as Cell<T> ?? locals.Add(_slot, create);
    }
}

internal sealed class Cell<T>(T value)
{
    public T Value = value;
}

/// <summary>The slots of one world, indexed by <see cref="WorldLocal{T}"/>.</summary>
internal sealed class WorldLocals
{
    public static readonly WorldLocals Worldless = new();
    private static int s_slots;

    private readonly Lock _lock = new();
    private volatile object?[] _cells = [];

    public static int NewSlot() => Interlocked.Increment(ref s_slots) - 1;

    public object? Find(int slot)
    {
        var cells = _cells;
        return (uint)slot < (uint)cells.Length ? cells[slot] : null;
    }

    // The value is created under the lock, which is re-entrant, so that no world ever sees two of one kind.
    public Cell<T> Add<T>(int slot, Func<T> create)
    {
        lock (_lock)
        {
            if (Find(slot) is Cell<T> existing) return existing;
            var cell = new Cell<T>(create());
            if (Find(slot) is Cell<T> nested) return nested;
            var cells = new object?[Math.Max(_cells.Length, slot + 16)];
            _cells.CopyTo(cells, 0);
            cells[slot] = cell;
            _cells = cells;
            return cell;
        }
    }
}
