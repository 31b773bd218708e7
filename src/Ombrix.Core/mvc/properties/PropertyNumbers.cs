/*
 * Holds single numbers and flags for models. Each Set hands a value to the inherited Store only if
 * it differs from the held one; Store keeps it before calling SaveChanges, so listeners already
 * read the new value.
 */
namespace Ombrix.Core.MVC;

public sealed class PropertyBool(bool value = false) : PropertyValue<bool>(value)
{
    public override void Set(bool value)
    {
        if (value != _Value) Store(value);
    }

    public void Toggle() => Store(!_Value);
}

public sealed class PropertyByte(byte value = 0) : PropertyValue<byte>(value)
{
    public override void Set(byte value)
    {
        if (value != _Value) Store(value);
    }
}

public sealed class PropertyInt(int value = 0) : PropertyValue<int>(value)
{
    public override void Set(int value)
    {
        if (value != _Value) Store(value);
    }
}

public sealed class PropertyLong(long value = 0) : PropertyValue<long>(value)
{
    public override void Set(long value)
    {
        if (value != _Value) Store(value);
    }
}

/// <summary>Setting NaN is always a change.</summary>
public sealed class PropertyFloat(float value = 0) : PropertyValue<float>(value)
{
    public override void Set(float value)
    {
        // 0 and -0 compare equal, so a change of that sign alone is dropped.
        if (value != _Value) Store(value);
    }
}

/// <summary>Takes any number and gives it back held between the bounds.</summary>
public sealed class PropertyRange(float value, float min, float max) : PropertyValue<float>(value)
{
    private readonly float _Min = min, _Max = max;

    /// <summary>
    /// Limits on reading only: with bounds 0 and 1, a stored 1.5 reads as 1.
    /// </summary>
    public override float Get() => _Value < _Min ? _Min : _Value > _Max ? _Max : _Value;

    public override void Set(float value)
    {
        // Compares unlimited numbers, so 1.5 to 2 counts as a change even where both read as 1.
        if (value != _Value) Store(value);
    }
}
