namespace Scenic;

/// <summary>Things that one call can draw: they share mesh and material, though not their colours and their places in the texture.</summary>
internal sealed class DrawKind
{
    /// <summary>One of them.</summary>
    public DrawItem Item;

    public bool IsMirrored;

    /// <summary>The calls that draw things of this kind; -1 for none yet.</summary>
    public int FirstCall, LastCall;

    public void Begin(in DrawItem item, bool isMirrored)
    {
        (Item, IsMirrored) = (item, isMirrored);
        FirstCall = LastCall = -1;
    }

    public bool Takes(in DrawItem item, bool isMirrored) =>
        item.Mesh != null && item.Mesh == Item.Mesh && item.SubMesh == Item.SubMesh && item.Arguments == null && Item.Arguments == null && isMirrored == IsMirrored
        && item.Material.IsLike(Item.Material) && PropertySet.CanShareCall(item.Overrides, Item.Overrides);
}

/// <summary>The kinds of things in a picture, numbered as they appear.</summary>
internal sealed class DrawKinds
{
    private readonly List<DrawKind> _kinds = [];              // kept for the next picture
    private readonly Dictionary<int, int> _byLikeness = [];
    private int _count, _last;

    public DrawKind this[int number] => _kinds[number];

    public void Clear()
    {
        for (int i = 0; i < _count; i++) _kinds[i].Item = default;              // which would keep meshes and buffers alive
        _count = 0;
        _byLikeness.Clear();
    }

    public int NumberOf(in DrawItem item, bool isMirrored)
    {
        if (_count > 0 && _kinds[_last].Takes(item, isMirrored)) return _last;
        int likeness = isMirrored ? ~item.Likeness : item.Likeness;
        if (_byLikeness.TryGetValue(likeness, out int known) && _kinds[known].Takes(item, isMirrored)) return _last = known;

        if (_count == _kinds.Count) _kinds.Add(new DrawKind());
        _kinds[_count].Begin(item, isMirrored);
        _byLikeness[likeness] = _count;
        return _last = _count++;
    }
}
