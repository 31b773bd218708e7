namespace Ombrix.Core.Daemon;

/// <summary>Where idle scene objects are parked: unseen, and out of reach of scene changes.</summary>
public sealed class Stash : Behaviour
{
    private static readonly WorldLocal<Transform?> s_Container = new(() => null);

    public static Transform? container => s_Container.Value;

    public static void protectObject(SceneObject obj)
    {
        obj.SetActive(false);
        obj.SetParent(container?.Object);
    }

    /// <summary>Takes the object back. Without a parent it stays where it is parked, and is active there.</summary>
    public static void unprotectObject(SceneObject obj, Transform? parent = null)
    {
        if (parent != null) obj.SetParent(parent.Object);
        obj.SetActive(true);
    }

    protected override void OnCreated() => s_Container.Value ??= Transform;
}
