namespace Ombrix.Core.MVC;

// Callbacks are equal when they call the same methods on the same objects in the same order.

public sealed class PropertyCallback() : PropertyValue<Delegates.Callback?>(null)
{
    public override void Set(Delegates.Callback? value)
    {
        if (value != _Value) Store(value);
    }
}

public sealed class PropertyCallback<T0>() : PropertyValue<Delegates.Callback<T0>?>(null)
{
    public override void Set(Delegates.Callback<T0>? value)
    {
        if (value != _Value) Store(value);
    }
}

public sealed class PropertyFunction<R>() : PropertyValue<Delegates.Function<R>?>(null)
{
    public override void Set(Delegates.Function<R>? value)
    {
        if (value != _Value) Store(value);
    }
}
