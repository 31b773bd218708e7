using System.Runtime.InteropServices;

namespace Scenic;

/// <summary>
/// Puts what a camera sees into few calls. Things are drawn by queue, then by their own order, then solid ones by kind and see-through ones
/// from far to near; equals in the order in which they were added. A see-through thing joins the first call for its kind that comes after all
/// that lies under it on the screen: so the panels of all menus become one call and their labels another, however they take turns.
/// </summary>
internal sealed class CallPlan
{
    private readonly DrawKinds _kinds = new();
    private readonly PaintedAreas _painted = new();
    private readonly List<DrawCall> _calls = [];
    private Thing[] _things = [];
    private ScreenArea[] _areas = [];                         // of see-through things, by their place in the list
    private MeshInstance[] _objects = [];
    private int _thingCount, _objectCount;

    private record struct Thing(ulong Rank, int Entry, int Number) : IComparable<Thing>
    {
        public readonly int CompareTo(Thing other) => Rank != other.Rank ? Rank.CompareTo(other.Rank) : Entry.CompareTo(other.Entry);
    }

    public ReadOnlySpan<DrawCall> Calls => CollectionsMarshal.AsSpan(_calls);

    /// <summary>So many of the calls, which come first, draw solid things.</summary>
    public int SolidCalls { get; private set; }

    /// <summary>The objects of all calls, one after the other.</summary>
    public ReadOnlySpan<MeshInstance> Objects => _objects.AsSpan(0, _objectCount);

    public void Make(DrawList list, in CameraView view)
    {
        Collect(list, view);
        var things = _things.AsSpan(0, _thingCount);
        things.Sort();

        // The number of a thing is that of its kind until now, and that of its call from here on.
        _calls.Clear();
        _painted.Clear();
        SolidCalls = 0;
        var entries = list.Entries;
        foreach (ref var thing in things)
        {
            thing.Number = CallFor(thing);
            CollectionsMarshal.AsSpan(_calls)[thing.Number].ObjectCount += entries[thing.Entry].InstanceCount;
        }
        PlaceObjects(list, things);
    }

    /// <summary>Notes what is in sight, its rank and its kind.</summary>
    private void Collect(DrawList list, in CameraView view)
    {
        var entries = list.Entries;
        if (_things.Length < entries.Length)
        {
            _things = new Thing[Math.Max(entries.Length, _things.Length * 2)];
            _areas = new ScreenArea[_things.Length];
        }
        _kinds.Clear();
        _thingCount = 0;
        for (int i = 0; i < entries.Length; i++)
        {
            ref readonly var item = ref entries[i].Item;
            if (item.Box is { } box && !view.Sees(box)) continue;

            var instances = list.InstancesOf(entries[i]);
            Tint(item, instances);
            int kind = _kinds.NumberOf(item, !instances.IsEmpty && IsMirrored(instances[0].LocalToWorld));
            int queue = Math.Clamp(item.Material.Queue, 0, ushort.MaxValue), order = Math.Clamp(item.Order, short.MinValue, short.MaxValue) - short.MinValue;
            ulong rank = (ulong)queue << 48 | (ulong)order << 32;
            if (queue >= RenderQueue.FirstTransparent)
            {
                _areas[i] = item.Box is { } place ? view.AreaOf(place) : ScreenArea.Everywhere;
                rank |= ~Ascending(item.Box is { } middle ? view.DepthOf(middle.Center) : float.MaxValue);
            }
            else rank |= (uint)kind;
            _things[_thingCount++] = new(rank, i, kind);
        }
    }

    private int CallFor(in Thing thing)
    {
        var kind = _kinds[thing.Number];
        int call = _calls.Count;
        if (thing.Rank >> 48 < RenderQueue.FirstTransparent)
        {
            if (kind.LastCall == call - 1 && call > 0) return kind.LastCall;
            SolidCalls++;
        }
        else
        {
            ref readonly var area = ref _areas[thing.Entry];
            if (kind.LastCall >= 0)
            {
                int under = _painted.LastAt(area, kind.FirstCall);
                for (int alike = kind.LastCall; alike >= under; alike = _calls[alike].AlikeBefore) call = alike;
            }
            _painted.Add(area, call);
            if (call < _calls.Count) return call;
        }
        _calls.Add(new(kind, kind.LastCall));
        if (kind.FirstCall < 0) kind.FirstCall = call;
        return kind.LastCall = call;
    }

    private void PlaceObjects(DrawList list, ReadOnlySpan<Thing> things)
    {
        var calls = CollectionsMarshal.AsSpan(_calls);
        _objectCount = 0;
        foreach (ref var call in calls)
        {
            call.FirstObject = _objectCount;
            _objectCount += call.ObjectCount;
            call.ObjectCount = 0;
        }
        if (_objects.Length < _objectCount) _objects = new MeshInstance[Math.Max(_objectCount, _objects.Length * 2)];
        foreach (ref readonly var thing in things)
        {
            ref var call = ref calls[thing.Number];
            var instances = list.InstancesOf(list.Entries[thing.Entry]);
            instances.CopyTo(_objects.AsSpan(call.FirstObject + call.ObjectCount));
            call.ObjectCount += instances.Length;
        }
    }

    // The colour and the texture place that the material says travel with each object.
    private static void Tint(in DrawItem item, Span<MeshInstance> instances)
    {
        if (Find(item, PropertySet.BaseColor, out var value))
        {
            var color = Color.FromVector4(value);
            foreach (ref var instance in instances) instance.Color *= color;
        }
        if (Find(item, PropertySet.BaseMapPlace, out var place))
            foreach (ref var instance in instances) instance.TexturePlace = Within(instance.TexturePlace, place);
    }

    private static bool Find(in DrawItem item, ShaderProperty property, out Vector4 value) =>
        item.Overrides != null && item.Overrides.TryGetVector(property, out value) || item.Material.TryGetVector(property, out value);

    private static Vector4 Within(Vector4 inner, Vector4 outer) =>
        new(inner.X * outer.X, inner.Y * outer.Y, inner.Z * outer.X + outer.Z, inner.W * outer.Y + outer.W);

    private static bool IsMirrored(in Matrix4x4 m) =>
        Vector3.Dot(new(m.M11, m.M12, m.M13), Vector3.Cross(new(m.M21, m.M22, m.M23), new(m.M31, m.M32, m.M33))) < 0;

    // Turns a float into a whole number that sorts the same way.
    private static uint Ascending(float value)
    {
        uint bits = BitConverter.SingleToUInt32Bits(value);
        return (bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000;
    }
}
