namespace Scenic;

/// <summary>
/// The components that want one hook, by the declared order of their types, then in the order in which they were enabled.
/// Components that were switched off leave the list after it was walked.
/// </summary>
internal sealed class HookList(Hook hook)
{
    private readonly List<Bucket> _buckets = [];
    private int _walks;                                       // hooks can raise their own event again

    private sealed class Bucket(int order)
    {
        public readonly int Order = order;
        public readonly List<Component> Items = [];
        public bool SomeLeft;
    }

    public void Add(Component component)
    {
        if ((component.Listed & hook) != 0) return;
        component.Listed |= hook;

        int order = component.Kind.Order, place = 0;
        while (place < _buckets.Count && _buckets[place].Order < order) place++;
        if (place == _buckets.Count || _buckets[place].Order != order) _buckets.Insert(place, new Bucket(order));
        _buckets[place].Items.Add(component);
    }

    /// <summary>Calls everyone listed. Whoever comes after those of his own order began waits for the next walk.</summary>
    public void Call<T>(World world, T argument, Action<Component, T> call)
    {
        _walks++;
        for (int b = 0; b < _buckets.Count; b++)
        {
            var bucket = _buckets[b];
            Call(world, bucket, argument, call);
            while (_buckets[b] != bucket) b++;                // a hook brought in types that come earlier
        }
        if (--_walks > 0) return;
        foreach (var bucket in _buckets)
            if (bucket.SomeLeft) Sweep(bucket);
    }

    private void Call<T>(World world, Bucket bucket, T argument, Action<Component, T> call)
    {
        var items = bucket.Items;
        int count = items.Count, next = 0;
        bool waits = (hook & Hook.AfterFirstFrame) != 0;
        while (next < count)
        {
            try
            {
                // One guarded region for many calls: entering it anew for each would double an idle frame.
                for (; next < count; next++)
                {
                    var component = items[next];
                    if (!component.IsOn) bucket.SomeLeft = true;
                    else if (!waits || component.HadFirstFrame) call(component, argument);
                }
            }
            catch (Exception exception)
            {
                world.Report(exception, items[next++]);
            }
        }
    }

    private void Sweep(Bucket bucket)
    {
        bucket.SomeLeft = false;
        bucket.Items.RemoveAll(component =>
        {
            if (component.IsOn) return false;
            component.Listed &= ~hook;
            return true;
        });
    }
}
