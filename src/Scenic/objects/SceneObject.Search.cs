namespace Scenic;

// Searches by type, subclasses and interfaces included. Lists given by the caller are emptied first; nothing is allocated but their growth.
public sealed partial class SceneObject
{
    public T? GetComponent<T>() where T : class
    {
        Check();
        foreach (var component in _components)
            if (component is T found) return found;
        return null;
    }

    public void GetComponents<T>(List<T> into) where T : class
    {
        Check();
        into.Clear();
        Collect(into);
    }

    /// <summary>The first one on this object or below it, depth first.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!IsActive && !includeInactive) return null;
        if (GetComponent<T>() is { } found) return found;
        foreach (var child in _children)
            if (child.GetComponentInChildren<T>(includeInactive) is { } below) return below;
        return null;
    }

    /// <summary>All on this object and below it, depth first, this object first.</summary>
    public void GetComponentsInChildren<T>(List<T> into, bool includeInactive = false) where T : class
    {
        Check();
        into.Clear();
        CollectDown(into, includeInactive);
    }

    /// <summary>The nearest one on this object or above it.</summary>
    public T? GetComponentInParent<T>(bool includeInactive = false) where T : class
    {
        for (var level = this; level != null; level = level.Parent)
            if ((level.IsActive || includeInactive) && level.GetComponent<T>() is { } found) return found;
        return null;
    }

    /// <summary>All on this object and above it, nearest first.</summary>
    public void GetComponentsInParent<T>(List<T> into, bool includeInactive = false) where T : class
    {
        Check();
        into.Clear();
        for (var level = this; level != null; level = level.Parent)
            if (level.IsActive || includeInactive) level.Collect(into);
    }

    /// <summary>The first direct child with this name.</summary>
    public SceneObject? FindChild(string name)
    {
        Check();
        foreach (var child in _children)
            if (child.Name == name) return child;
        return null;
    }

    private void Collect<T>(List<T> into) where T : class
    {
        foreach (var component in _components)
            if (component is T found) into.Add(found);
    }

    private void CollectDown<T>(List<T> into, bool includeInactive) where T : class
    {
        if (!IsActive && !includeInactive) return;
        Collect(into);
        foreach (var child in _children) child.CollectDown(into, includeInactive);
    }
}
