namespace Ombrix.Core.MVC;

// Texts go by their characters, everything else by identity: what changes within an object is no change of the property.

/// <summary>A name: of the thing itself, a font, an icon. Null until one is given.</summary>
public sealed class PropertyString(string? value = null) : PropertyValue<string?>(value)
{
    public override void Set(string? value)
    {
        if (value != _Value) Store(value);
    }
}

/// <summary>A text to show, of one line or several.</summary>
public sealed class PropertyText(string? value = null) : PropertyValue<string?>(value)
{
    public override void Set(string? value)
    {
        if (value != _Value) Store(value);
    }
}

public class PropertyReference<T>(T? value = null) : PropertyValue<T?>(value) where T : class
{
    public sealed override void Set(T? value)
    {
        if (!ReferenceEquals(value, _Value)) Store(value);
    }
}

public sealed class PropertyMaterial(Material? value = null) : PropertyReference<Material>(value);

public sealed class PropertyMesh(Mesh? value = null) : PropertyReference<Mesh>(value);

public sealed class PropertyArray<T>() : PropertyValue<T[]>([])
{
    public override void Set(T[] value)
    {
        if (value != _Value) Store(value);
    }
}
