namespace Ombrix.Core.MVC;

/// <summary>
/// Stands in one model for a property of another: it reads and sets that one, and both models hear of each change.
/// It must be linked before it is used, which models do in their <see cref="Model.EnterScene"/>.
/// </summary>
public class PropertyForward<T> : PropertyBase<T>
{
    private PropertyBase<T> _Source = null!;

    /// <summary>Mirrors this property from now on, and no longer the one before.</summary>
    public void Link(PropertyBase<T> property)
    {
        _Source?.UnregisterListener(this);
        _Source = property;
        property.RegisterListener(this);
    }

    public override T Get() => _Source.Get();

    /// <summary>Counts as a change for this side also when the value is the same.</summary>
    public override void Set(T value)
    {
        int version = _Source.GetVersion();
        _Source.Set(value);
        if (_Source.GetVersion() == version) SaveChanges();
    }
}
