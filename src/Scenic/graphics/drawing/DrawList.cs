using System.Runtime.InteropServices;

namespace Scenic;

/// <summary>What is to be drawn, in any order. Cameras sort it, and draw neighbours of one mesh and material in one call.</summary>
public sealed class DrawList
{
    private readonly List<Entry> _entries = [];
    private readonly List<MeshInstance> _instances = [];

    internal readonly struct Entry(in DrawItem item, int firstInstance, int instanceCount)
    {
        public readonly DrawItem Item = item;
        public readonly int FirstInstance = firstInstance, InstanceCount = instanceCount;
    }

    internal ReadOnlySpan<Entry> Entries => CollectionsMarshal.AsSpan(_entries);

    /// <summary>Adds something to draw once for each instance. Indirect draws need none: their shaders place things themselves.</summary>
    public void Add(in DrawItem item, params ReadOnlySpan<MeshInstance> instances)
    {
        _entries.Add(new(item, _instances.Count, instances.Length));
        _instances.AddRange(instances);
    }

    internal Span<MeshInstance> InstancesOf(in Entry entry) =>
        CollectionsMarshal.AsSpan(_instances).Slice(entry.FirstInstance, entry.InstanceCount);

    internal void AddAll(DrawList other, Camera camera)
    {
        foreach (ref readonly var entry in other.Entries)
            if (camera.Sees(entry.Item.Layer)) Add(entry.Item, other.InstancesOf(entry));
    }

    internal void Clear()
    {
        _entries.Clear();
        _instances.Clear();
    }
}
