/*
 * Runs one physics step: it moves all bodies, finds the pairs of colliders that overlap with a
 * trigger among them, and tells both sides. Step calls Move and then Find for each body; Find
 * stamps each pair in _met with the step's number and writes the change to _news. Pairs whose
 * stamp is old have parted. Listeners are called only after that bookkeeping is done.
 */
using System.Runtime.InteropServices;

namespace Scenic;

/// <summary>Moves the bodies and tells what enters, stays in and leaves triggers.</summary>
internal sealed class Contacts(World world)
{
    private enum Change : byte { Entered, Stayed, Left }

    /// <summary>
    /// The step in which each pair was last found. The collider with the lower Id comes first, so a
    /// pair has one key from whichever side it is found.
    /// </summary>
    private readonly Dictionary<(Collider A, Collider B), int> _met = [];
    private readonly List<(Collider A, Collider B, Change Change)> _news = [];
    private readonly List<Collider> _own = [];
    private readonly List<Component> _listeners = [];
    private int _step;

    public List<Body> Bodies { get; } = [];

    public void Step(float seconds)
    {
        // Pairs still on record need one more step after the last body is gone, to be told that
        // they parted.
        if (Bodies.Count == 0 && _met.Count == 0) return;
        _step++;
        // All bodies move before any is searched, so that pairs are judged by where both sides end
        // up.
        foreach (var body in Bodies) Move(body, seconds);
        foreach (var body in Bodies) Find(body);

        // A pair stamped 7 in step 8 wasn't found again.
        foreach (var ((a, b), seen) in _met)
            if (seen != _step) _news.Add((a, b, Change.Left));
        foreach (var (a, b, change) in _news)
            if (change == Change.Left) _met.Remove((a, b));

        // Told last, since listeners may move, add and destroy anything.
        foreach (var (a, b, change) in _news)
        {
            Tell(a, b, change);
            Tell(b, a, change);
        }
        _news.Clear();
    }

    private void Move(Body body, float seconds)
    {
        try
        {
            body.Move(seconds);
        }
        catch (Exception exception)
        {
            world.Report(exception, body);
        }
    }

    private void Find(Body body)
    {
        body.Object.GetComponentsInChildren(_own);
        foreach (var collider in _own)
        {
            // The search below the object also gives colliders that belong to another body farther
            // down; that body looks after them itself.
            if (!collider.IsOn || BodyOf(collider) != body) continue;
            // The span lies on a list that the next call to Near refills, so nothing inside this
            // loop may ask for another.
            foreach (var other in world.Physics.Near(collider.Bounds))
            {
                if (other == collider || !(collider.IsTrigger || other.IsTrigger) || BodyOf(other) == body) continue;
                if (!Overlap(collider, other)) continue;
                var pair = collider.Id < other.Id ? (collider, other) : (other, collider);
                // A new pair starts at 0, which differs from the first step's number, 1.
                ref int seen = ref CollectionsMarshal.GetValueRefOrAddDefault(_met, pair, out bool known);
                if (seen == _step) continue;                  // found from the other body already
                seen = _step;
                _news.Add((pair.Item1, pair.Item2, known ? Change.Stayed : Change.Entered));
            }
        }
    }

    /// <summary>
    /// A hollow mesh has no convex shape, so the other collider gives its own. Two hollow meshes
    /// don't meet.
    /// </summary>
    private static bool Overlap(Collider a, Collider b) =>
        a.Convex is { } shape ? Physics.Meet(b, shape) : b.Convex is { } other && Physics.Meet(a, other);

    private static Body? BodyOf(Collider collider) => collider.Object.GetComponentInParent<Body>();

    // Both the collider's object and its body's hear of it. Who is destroyed hears nothing and isn't told of.
    private void Tell(Collider listener, Collider other, Change change)
    {
        if (listener.IsDestroyed || other.IsDestroyed) return;
        // Looked up before anyone is told, since a listener may move its object elsewhere.
        var body = BodyOf(listener);
        Tell(listener.Object, other, change);
        if (body.Alive() is { } alive && alive.Object != listener.Object) Tell(alive.Object, other, change);
    }

    private void Tell(SceneObject thing, Collider other, Change change)
    {
        thing.GetComponents(_listeners);
        foreach (var component in _listeners)
        {
            // Asked again for each component, since one told earlier may have destroyed it or the
            // other collider.
            if (component.IsDestroyed || other.IsDestroyed) continue;
            try
            {
                if (change == Change.Entered) component.OnTriggerEnter(other);
                else if (change == Change.Stayed) component.OnTriggerStay(other);
                else component.OnTriggerExit(other);
            }
            catch (Exception exception)
            {
                world.Report(exception, component);
            }
        }
    }
}
