namespace Ombrix.Core.MVC;

// Vectors less than a hundred thousandth apart count as the same, so that rounding doesn't make views redraw.

public sealed class PropertyVector2(Vector2 value = default) : PropertyValue<Vector2>(value)
{
    public override void Set(Vector2 value)
    {
        if (!Nearness.IsNear(Vector2.DistanceSquared(value, _Value))) Store(value);
    }
}

public sealed class PropertyVector3(Vector3 value = default) : PropertyValue<Vector3>(value)
{
    public override void Set(Vector3 value)
    {
        if (!Nearness.IsNear(Vector3.DistanceSquared(value, _Value))) Store(value);
    }

    /// <summary>Changes one component, however little it differs.</summary>
    public void SetX(float value)
    {
        if (value != _Value.X) Store(_Value with { X = value });
    }
}

public sealed class PropertyVector4(Vector4 value = default) : PropertyValue<Vector4>(value)
{
    public override void Set(Vector4 value)
    {
        if (!Nearness.IsNear(Vector4.DistanceSquared(value, _Value))) Store(value);
    }

    // These change one component, however little it differs.

    public void SetX(float value)
    {
        if (value != _Value.X) Store(_Value with { X = value });
    }

    public void SetY(float value)
    {
        if (value != _Value.Y) Store(_Value with { Y = value });
    }

    public void SetZ(float value)
    {
        if (value != _Value.Z) Store(_Value with { Z = value });
    }

    public void SetW(float value)
    {
        if (value != _Value.W) Store(_Value with { W = value });
    }
}

/// <summary>All zero until a rotation is given. The two quaternions of one rotation count as different.</summary>
public sealed class PropertyQuaternion(Quaternion value = default) : PropertyValue<Quaternion>(value)
{
    public override void Set(Quaternion value)
    {
        if (!(Quaternion.Dot(value, _Value) > 0.999999f)) Store(value);
    }
}

public sealed class PropertyRect(Rect value = default) : PropertyValue<Rect>(value)
{
    public override void Set(Rect value)
    {
        if (value.Min != _Value.Min || value.Size != _Value.Size) Store(value);
    }
}

public sealed class PropertyColor32(Color32 value = default) : PropertyValue<Color32>(value)
{
    public PropertyColor32(byte r, byte g, byte b, byte a) : this(new(r, g, b, a)) { }

    public override void Set(Color32 value)
    {
        if (value != _Value) Store(value);
    }
}
