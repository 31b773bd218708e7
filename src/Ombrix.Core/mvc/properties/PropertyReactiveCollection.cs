using Ombrix.Core.Collections;

namespace Ombrix.Core.MVC;

/// <summary>
/// Holds a collection that counts its own changes. The owner hears of what was changed there
/// as soon as somebody reads this property's version.
/// </summary>
public class PropertyReactiveCollection<T>(T? value = null) : PropertyValue<T?>(value) where T : class, IReactive
{
    private int _ChildVersion = -1;

    public override void Set(T? value)
    {
        if (Equals(_Value, value)) return;
        _ChildVersion = value?.GetVersion() ?? -1;
        Store(value);
    }

    /// <summary>Moves with the collection's version and with the property's own.</summary>
    public override int GetVersion()
    {
        int version = _Value?.GetVersion() ?? -1;
        if (version != _ChildVersion)
        {
            _ChildVersion = version;
            SaveChanges();
        }
        return version + 65536 * base.GetVersion();
    }
}
