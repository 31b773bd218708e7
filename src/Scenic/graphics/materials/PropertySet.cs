using System.Runtime.CompilerServices;

namespace Scenic;

/// <summary>Values for a shader, by name: of a material, of one renderer above its material, or of everything that is drawn.</summary>
public class PropertySet
{
    /// <summary>These travel with each object, not with the call that draws many.</summary>
    internal static readonly ShaderProperty BaseColor = "_BaseColor", BaseMapPlace = "_BaseMap_ST";

    private Entry[] _entries = [];
    private int _count;
    private (int Version, int Hash) _likeness = (-1, 0);
    private (PropertySet? Other, int Version, int OtherVersion) _lastAlike;

    internal struct Entry
    {
        public ShaderProperty Property;
        public Matrix4x4 Value;                                // vectors and numbers lie in its first row
        public object? Resource;

        public readonly Vector4 Vector => new(Value.M11, Value.M12, Value.M13, Value.M14);
    }

    /// <summary>Moves on with every change.</summary>
    internal int Version { get; private set; }

    public void Set(ShaderProperty property, float value) => Set(property, new Vector4(value, 0, 0, 0));

    /// <summary>A whole number up to 16 million.</summary>
    public void Set(ShaderProperty property, int value) => Set(property, (float)value);

    public void Set(ShaderProperty property, bool value) => Set(property, value ? 1f : 0f);

    public void Set(ShaderProperty property, Vector2 value) => Set(property, new Vector4(value, 0, 0));

    public void Set(ShaderProperty property, Vector3 value) => Set(property, new Vector4(value, 0));

    public void Set(ShaderProperty property, Color value) => Set(property, value.ToVector4());

    public void Set(ShaderProperty property, Vector4 value) => Put(property, new Matrix4x4 { M11 = value.X, M12 = value.Y, M13 = value.Z, M14 = value.W }, null);

    public void Set(ShaderProperty property, in Matrix4x4 value) => Put(property, value, null);

    /// <summary>A texture to sample, or an image that a kernel reads and writes. None counts as plain white.</summary>
    public void Set(ShaderProperty property, Texture? texture) => Put(property, default, texture);

    /// <summary>None reads as zeros.</summary>
    public void Set(ShaderProperty property, StructuredBuffer? buffer) => Put(property, default, buffer);

    /// <summary>Zero when the property isn't set here; so are vectors.</summary>
    public float GetFloat(ShaderProperty property) => GetVector(property).X;

    public Vector4 GetVector(ShaderProperty property) => TryGetVector(property, out var value) ? value : default;

    public void Clear()
    {
        if (_count == 0) return;
        Array.Clear(_entries);
        _count = 0;
        Version++;
    }

    internal bool TryGetVector(ShaderProperty property, out Vector4 value)
    {
        ref readonly var entry = ref Find(property);
        bool found = !Unsafe.IsNullRef(in entry);
        value = found ? entry.Vector : default;
        return found;
    }

    /// <summary>A null reference when the property isn't set here.</summary>
    internal ref readonly Entry Find(ShaderProperty property)
    {
        for (int i = 0; i < _count; i++)
            if (_entries[i].Property == property) return ref _entries[i];
        return ref Unsafe.NullRef<Entry>();
    }

    internal void CopyFrom(PropertySet other)
    {
        _entries = other._entries[..other._count];
        _count = other._count;
        Version++;
    }

    /// <summary>Whether objects with these two sets can be drawn in one call. Their colours and texture places may differ: those travel with each instance.</summary>
    internal static bool CanShareCall(PropertySet? a, PropertySet? b)
    {
        if (a == b) return true;
        if ((a?.Likeness ?? 0) != (b?.Likeness ?? 0)) return false;
        return a == null || b == null || a.HoldsSame(b);
    }

    private bool HoldsSame(PropertySet other)
    {
        // Things that stand still are compared with the same neighbour in every frame.
        if (_lastAlike == (other, Version, other.Version)) return true;
        if (!IsWithin(other) || !other.IsWithin(this)) return false;
        _lastAlike = (other, Version, other.Version);
        return true;
    }

    /// <summary>Equal for sets that hold the same, colours and texture places aside, and seldom for others.</summary>
    internal int Likeness
    {
        get
        {
            if (_likeness.Version == Version) return _likeness.Hash;
            int hash = 0;
            foreach (ref readonly var entry in _entries.AsSpan(0, _count))
                if (!IsPerInstance(entry.Property)) hash ^= HashCode.Combine(entry.Property, entry.Value, entry.Resource);
            _likeness = (Version, hash);
            return hash;
        }
    }

    private bool IsWithin(PropertySet other)
    {
        foreach (ref readonly var entry in _entries.AsSpan(0, _count))
        {
            if (IsPerInstance(entry.Property)) continue;
            ref readonly var match = ref other.Find(entry.Property);
            if (Unsafe.IsNullRef(in match) || match.Resource != entry.Resource || match.Value != entry.Value) return false;
        }
        return true;
    }

    internal static bool IsPerInstance(ShaderProperty property) => property == BaseColor || property == BaseMapPlace;

    private void Put(ShaderProperty property, in Matrix4x4 value, object? resource)
    {
        ref var entry = ref Unsafe.AsRef(in Find(property));
        if (Unsafe.IsNullRef(in entry))
        {
            if (_count == _entries.Length) Array.Resize(ref _entries, Math.Max(4, _count * 2));
            entry = ref _entries[_count++];
            entry.Property = property;
        }
        else if (entry.Resource == resource && entry.Value == value) return;
        entry.Value = value;
        entry.Resource = resource;
        Version++;
    }
}
