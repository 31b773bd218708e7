namespace Ombrix.Core.MVC;

/// <summary>An enumerator, held as its number.</summary>
public abstract class PropertyEnum : PropertyValue<int>
{
    protected PropertyEnum(int value) : base(value) { }

    public sealed override void Set(int value)
    {
        if (value != _Value) Store(value);
    }
}

/// <summary>The type says which enumeration the number belongs to.</summary>
public sealed class PropertyEnum<T>(int value = 0) : PropertyEnum(value) where T : struct, Enum;
