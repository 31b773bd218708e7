namespace Scenic;

/// <summary>
/// The components that want one hook, by the declared order of their types, then in the order in which they were enabled.
/// Components that were switched off leave the list the next time it is walked.
/// </summary>
internal sealed class HookList(Hook hook)
{
    private readonly List<Bucket> _buckets = [];

    private sealed class Bucket(int order)
    {
        public readonly int Order = order;
        public readonly List<Component> Items = [];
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

    /// <summary>Calls everyone listed when the walk begins. Whoever is added meanwhile waits for the next walk.</summary>
    public void Call<T>(World world, T argument, Action<Component, T> call)
    {
        for (int b = 0; b < _buckets.Count; b++) Call(world, _buckets[b].Items, argument, call);
    }

    private void Call<T>(World world, List<Component> items, T argument, Action<Component, T> call)
    {
        int count = items.Count, kept = 0, next = 0;
        bool waits = (hook & Hook.AfterFirstFrame) != 0;
        while (next < count)
        {
            var component = items[next];
            try
            {
                // One guarded region for many calls: entering it anew for each would double an idle frame.
                for (; next < count; next++)
                {
                    component = items[next];
                    if (!component.IsOn)
                    {
                        component.Listed &= ~hook;
                        continue;
                    }
                    if (kept != next) items[kept] = component;          // writing each anew would take half of an idle frame
                    kept++;
                    if (!waits || component.HadFirstFrame) call(component, argument);
                }
            }
            catch (Exception exception)
            {
                next++;
                world.Report(exception, component);
            }
        }
        if (kept < count) items.RemoveRange(kept, count - kept);
    }
}
