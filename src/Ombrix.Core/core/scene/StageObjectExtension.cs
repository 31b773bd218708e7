namespace Ombrix.Core;

public static class StageObjectExtension
{
    /// <summary>The object's component of this type, added if it has none.</summary>
    public static T EnsureComponent<T>(this SceneObject obj) where T : Component, new() => obj.GetComponent<T>().Alive() ?? obj.AddComponent<T>();

    public static T EnsureComponent<T>(this Component component) where T : Component, new() => component.Object.EnsureComponent<T>();

    /// <summary>The names from the root down, as in /Root/Menu/Button. Usage statistics carry it.</summary>
    public static string GetPath(this SceneObject? o) => o == null ? "NULL" : $"{(o.Parent == null ? "" : o.Parent.GetPath())}/{o.Name}";

    /// <summary>The names from the root down, a line each.</summary>
    public static string DebugString(this Transform? tr)
    {
        if (tr.Alive() == null) return "NULL";
        return tr!.Parent == null ? tr.Object.Name : $"{tr.Parent.DebugString()}\n{tr.Object.Name}";
    }

    public static int CountParents(this Transform t) => t.Parent == null ? 0 : 1 + t.Parent.CountParents();

    /// <summary>The names of the object and of all below it, depth first, as they are when the first one is asked for.</summary>
    public static IEnumerable<string> GetAllNamesInChildren(this SceneObject go, bool includeInactive = true)
    {
        var found = new List<SceneObject>();
        Collect(go);
        foreach (var o in found) yield return o.Name;

        void Collect(SceneObject o)
        {
            if (!o.IsActive && !includeInactive) return;
            found.Add(o);
            foreach (var child in o.Children) Collect(child);
        }
    }

    // What menus and tools bind to replicated properties. The transform is read and written when the callback runs.

    public static Delegates.Function<Vector3> LocalPositionGetter(this Transform transform) => () => transform.LocalPosition;
    public static Delegates.Function<Quaternion> LocalRotationGetter(this Transform transform) => () => transform.LocalRotation;
    public static Delegates.Function<Vector3> LocalScaleGetter(this Transform transform) => () => transform.LocalScale;
    public static Delegates.Function<Vector3> PositionGetter(this Transform transform) => () => transform.Position;
    public static Delegates.Function<Quaternion> RotationGetter(this Transform transform) => () => transform.Rotation;
    public static Delegates.Callback<Vector3> LocalPositionSetter(this Transform transform) => value => transform.LocalPosition = value;
    public static Delegates.Callback<Quaternion> LocalRotationSetter(this Transform transform) => value => transform.LocalRotation = value;
    public static Delegates.Callback<Vector3> LocalScaleSetter(this Transform transform) => value => transform.LocalScale = value;

    /// <summary>The rotation that takes a to b, seen from a.</summary>
    public static Quaternion diff(this Quaternion a, Quaternion b) => Quaternion.Inverse(a) * b;

    /// <summary>Between the scene's left-handed frame and the right-handed one of plug-ins and scripts, and back.</summary>
    public static Quaternion InverseHandedness(this Quaternion quaternion) => new(quaternion.X, -quaternion.Y, -quaternion.Z, quaternion.W);

    /// <summary>The box that encloses a box of one transform's space in that of another.</summary>
    public static Bounds ReTransform(this Bounds bounds, Transform from, Transform to) => bounds.Transformed(from.LocalToWorld * to.WorldToLocal);
}
