namespace Scenic;

/// <summary>
/// The order in which a camera draws a list: by queue, then by the items' own order, then what saves the most calls, or, for transparent things, from far to near.
/// What is out of sight is left out. Equals keep the order in which they were added.
/// </summary>
internal sealed class DrawOrder
{
    private Key[] _keys = [];

    private readonly record struct Key(ulong First, ulong Second) : IComparable<Key>
    {
        public int CompareTo(Key other) => First != other.First ? First.CompareTo(other.First) : Second.CompareTo(other.Second);
    }

    public int Count { get; private set; }

    /// <summary>Which entry of the list comes at this place.</summary>
    public int this[int place] => (int)(uint)_keys[place].Second;

    public void Sort(DrawList list, in CameraView view)
    {
        var entries = list.Entries;
        if (_keys.Length < entries.Length) _keys = new Key[Math.Max(entries.Length, _keys.Length * 2)];
        Count = 0;
        for (int i = 0; i < entries.Length; i++)
        {
            ref readonly var item = ref entries[i].Item;
            if (item.Bounds is { } bounds && !view.Sees(bounds)) continue;
            _keys[Count++] = KeyOf(item, i, view);
        }
        _keys.AsSpan(0, Count).Sort();
    }

    private static Key KeyOf(in DrawItem item, int index, in CameraView view)
    {
        int queue = Math.Clamp(item.Material.Queue, 0, ushort.MaxValue), order = Math.Clamp(item.Order, short.MinValue, short.MaxValue) - short.MinValue;
        ulong first = (ulong)queue << 48 | (ulong)order << 32;
        if (queue >= RenderQueue.FirstTransparent)
        {
            float depth = item.Bounds is { } bounds ? view.DepthOf(bounds.Center) : float.MaxValue;
            return new(first | ~Ascending(depth), (uint)index);
        }
        uint likeness = (uint)HashCode.Combine(item.Mesh?.Id ?? 0, item.SubMesh);
        return new(first | (uint)item.Material.Id, (ulong)likeness << 32 | (uint)index);
    }

    // Turns a float into a whole number that sorts the same way.
    private static uint Ascending(float value)
    {
        uint bits = BitConverter.SingleToUInt32Bits(value);
        return (bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000;
    }
}
