namespace Ombrix.Core.MVC;

/// <summary>A property that holds its value itself. What counts as equal is up to each kind.</summary>
public abstract class PropertyValue<T>(T value) : PropertyBase<T>
{
    private protected T _Value = value;

    public override T Get() => _Value;

    private protected void Store(T value)
    {
        _Value = value;
        SaveChanges();
    }
}
