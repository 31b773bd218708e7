namespace Scenic;

/// <summary>
/// Gives an object a rectangle. Under another rectangle its edges are tied to anchors, fractions of the parent's sides;
/// otherwise it simply has a size and a place. The pivot is the fraction of the rectangle that stands at the object's own place.
/// </summary>
public sealed class RectangleTransform : Component
{
    private static readonly Vector2 s_middle = new(0.5f);

    private Vector2 _anchorMin = s_middle, _anchorMax = s_middle, _pivot = s_middle, _offsetSize = Vector2.One, _anchored, _placed;

    /// <summary>Moves on whenever the rectangle's size or pivot changes.</summary>
    public int Version { get; private set; }

    /// <summary>The corner of the parent, as fractions, that the lower left corner follows.</summary>
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Change(ref _anchorMin, value);
    }

    /// <summary>The corner of the parent, as fractions, that the upper right corner follows.</summary>
    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Change(ref _anchorMax, value);
    }

    public Vector2 Pivot
    {
        get => _pivot;
        set => Change(ref _pivot, value);
    }

    /// <summary>How much larger the rectangle is than the space between its anchors: its whole size when they are one point.</summary>
    public Vector2 OffsetSize
    {
        get => _offsetSize;
        set => Change(ref _offsetSize, value);
    }

    /// <summary>Where the pivot stands, from the place between the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            // Code may have moved the object itself meanwhile.
            var local = Transform.LocalPosition;
            var moved = new Vector2(local.X, local.Y) - _placed;
            _placed += moved;
            return _anchored += moved;
        }
        set
        {
            _ = AnchoredPosition;
            _anchored = value;
            Place();
        }
    }

    public Vector2 Size
    {
        get => ParentSize * (_anchorMax - _anchorMin) + _offsetSize;
        set => OffsetSize = value - ParentSize * (_anchorMax - _anchorMin);
    }

    /// <summary>The rectangle in the object's own space.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;                                  // asks all rectangles above
            return new(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>Ties all four edges to the parent's, this far inside.</summary>
    public RectangleTransform Fill(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        (_anchorMin, _anchorMax) = (Vector2.Zero, Vector2.One);
        _offsetSize = new(-left - right, -bottom - top);
        Update();
        AnchoredPosition = new Vector2(left, bottom) + _pivot * _offsetSize;
        return this;
    }

    /// <summary>Ties the rectangle to one point of the parent, with the same fraction of its own there.</summary>
    public RectangleTransform Pin(Vector2 corner, Vector2 size, Vector2 offset = default)
    {
        (_anchorMin, _anchorMax, _pivot, _offsetSize) = (corner, corner, corner, size);
        Update();
        AnchoredPosition = offset;
        return this;
    }

    protected override void OnCreated()
    {
        var local = Transform.LocalPosition;
        _placed = new(local.X, local.Y);
        _anchored = _placed - Anchor;
    }

    private RectangleTransform? ParentRectangle => Object.Parent?.GetComponent<RectangleTransform>();

    private Vector2 ParentSize => ParentRectangle?.Size ?? Vector2.Zero;

    private Vector2 Anchor => ParentRectangle?.Rect is { } parent ? parent.Min + parent.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot) : Vector2.Zero;

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        _ = AnchoredPosition;
        field = value;
        Update();
    }

    private void Update()
    {
        Version++;
        Place();
        foreach (var child in Object.Children)
            if (child.GetComponent<RectangleTransform>() is { } rectangle)
            {
                _ = rectangle.AnchoredPosition;
                rectangle.Update();
            }
    }

    private void Place()
    {
        _placed = Anchor + _anchored;
        Transform.LocalPosition = new(_placed, Transform.LocalPosition.Z);
    }
}
