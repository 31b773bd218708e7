namespace Ombrix.Core;

/// <summary>
/// Remembers the value its owner last acted on, and tells whether another one is a change.
/// Views keep one for each value they watch: <c>if (_lastColor.Change(model.Color)) Redraw()</c>.
/// </summary>
public abstract class LastValue<T>
{
    protected T curValue = default!;
    protected bool isSet;

    /// <summary>Whether the value equals the last one, even if that was forgotten or never set.</summary>
    public virtual bool Compare(T value) => EqualityComparer<T>.Default.Equals(curValue, value);

    public virtual void Set(T value)
    {
        curValue = value;
        isSet = true;
    }

    public bool Is(T value) => isSet && Compare(value);

    /// <summary>Remembers the value if it is another one, and tells whether it is.</summary>
    public bool Change(T value)
    {
        if (Is(value)) return false;
        Set(value);
        return true;
    }

    /// <summary>The last value, also after <see cref="Forget"/>.</summary>
    public T Get() => curValue;

    /// <summary>Makes the next value a change, whatever it is.</summary>
    public void Forget() => isSet = false;

    public bool Known() => isSet;

    /// <summary>The detector for a type that is only known at run time. Who knows the type makes its detector with new.</summary>
    public static LastValue<T> CreateSlow()
    {
        if (typeof(T).IsEnum) throw new NotSupportedException("LastValue cannot be used with Enum types (use LastValueInt instead)");
        object detector =
            typeof(T) == typeof(float) ? new LastValueFloat()
            : typeof(T) == typeof(Color) ? new LastValueColor()
            : typeof(T) == typeof(Vector2) ? new LastValueVector2()
            : typeof(T) == typeof(Vector3) ? new LastValueVector3()
            : typeof(T) == typeof(Vector4) ? new LastValueVector4()
            : typeof(T) == typeof(Quaternion) ? new LastValueQuaternion()
            : typeof(T) == typeof(Bounds) ? new LastValueBounds()
            : typeof(T).IsValueType ? new LastValueStruct<T>()
            : new LastValueClass<T>();
        return (LastValue<T>)detector;
    }
}
