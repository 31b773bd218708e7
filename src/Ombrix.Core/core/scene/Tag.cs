using Ombrix.Core.Buffers;

namespace Ombrix.Core;

/// <summary>
/// Marks an object for the code that looks for it. Searches down take the object they start from and all below it,
/// depth first; searches up begin above it.
/// </summary>
public sealed class Tag : Behaviour
{
    public string key = "TagKey";

    /// <summary>All objects with the tag, looked for when the first one is asked for.</summary>
    public static IEnumerable<SceneObject> findAllInChildren(SceneObject start, string tagKey, bool includeInactive = true)
    {
        var tags = ListPool<Tag>.Shared.Rent(0);
        try
        {
            start.GetComponentsInChildren(tags, includeInactive);
            foreach (var tag in tags)
                if (tag.key == tagKey) yield return tag.Object;
        }
        finally
        {
            ListPool<Tag>.Shared.Return(tags);
        }
    }

    public static SceneObject? findInChildren(SceneObject start, string tagKey, bool includeInactive = true)
    {
        if (!start.IsActive && !includeInactive) return null;
        foreach (var component in start.Components)
            if (component is Tag tag && tag.key == tagKey) return start;
        foreach (var child in start.Children)
            if (findInChildren(child, tagKey, includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>The nearest ancestor with the tag. Of several tags on one object only the first counts.</summary>
    public static SceneObject? findInParent(SceneObject start, string tagKey)
    {
        var parent = start.Parent;
        while (parent != null && parent.GetComponent<Tag>()?.key != tagKey) parent = parent.Parent;
        return parent;
    }

    public static IEnumerable<SceneObject> findAllInChildren(Transform start, string tagKey, bool includeInactive = true) => findAllInChildren(start.Object, tagKey, includeInactive);
    public static IEnumerable<SceneObject> findAllInChildren(Component start, string tagKey, bool includeInactive = true) => findAllInChildren(start.Object, tagKey, includeInactive);
    public static SceneObject? findInChildren(Transform start, string tagKey, bool includeInactive = true) => findInChildren(start.Object, tagKey, includeInactive);
    public static SceneObject? findInChildren(Component start, string tagKey, bool includeInactive = true) => findInChildren(start.Object, tagKey, includeInactive);
    public static SceneObject? findInParent(Transform start, string tagKey) => findInParent(start.Object, tagKey);
    public static SceneObject? findInParent(Component start, string tagKey) => findInParent(start.Object, tagKey);

    /// <summary>The first object of the scene with the tag. It looks at every object, so keep what it finds.</summary>
    public static SceneObject? slowFindInWholeScene(string tagKey, bool includeInactive = true)
    {
        foreach (var root in Scene.CurrentWorld.Roots)
            if (findInChildren(root, tagKey, includeInactive) is { } found) return found;
        return null;
    }
}
