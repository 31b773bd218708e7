namespace Ombrix.Core;

/// <summary>
/// Makes scene objects. Under a parent they stand exactly where it does. What a caller sets in <c>beforeActivation</c>
/// is there when the new components wake.
/// </summary>
public static class Make
{
    private static readonly WorldLocal<int> _id = new(() => 0);
    private static readonly WorldLocal<Material> s_PrimitiveMaterial = new(() => new Material("Lit"));

    public static SceneObject stageObject(string name) => new(name);

    public static SceneObject stageObject(string name, Transform? parent)
    {
        if (parent == null) Logs.errorOnChannel("Make", "Object created with null parent");
        return new(name, parent?.Object);
    }

    public static SceneObject objectWithTag(string tagName, Transform? parent = null)
    {
        var made = stageObject(tagName, parent);
        made.AddComponent<Tag>(tag => tag.key = tagName);
        return made;
    }

    /// <summary>An instance of the template with this path; none when there is no such template, which is logged.</summary>
    public static SceneObject? objectWithPrefab(string resource_path, Transform? parent = null, Delegates.Callback<SceneObject>? beforeActivation = null) =>
        FindPrefab(resource_path) is { } prefab ? objectWithPrefab(prefab, parent, beforeActivation) : null;

    public static SceneObject objectWithPrefab(Template prefab, Transform? parent = null, Delegates.Callback<SceneObject>? beforeActivation = null) =>
        prefab.Create(parent?.Object, made => beforeActivation?.Invoke(made));

    /// <summary>The object that is named like the template, directly under the parent or at the scene's root. A new instance when there is none.</summary>
    public static SceneObject? objectWithPrefabOrFind(string resource_path, Transform? parent = null, Delegates.Callback<SceneObject>? beforeActivation = null) =>
        FindPrefab(resource_path) is { } prefab ? objectWithPrefabOrFind(prefab, parent, beforeActivation) : null;

    public static SceneObject objectWithPrefabOrFind(Template prefab, Transform? parent = null, Delegates.Callback<SceneObject>? beforeActivation = null)
    {
        var siblings = parent?.Object.Children ?? Scene.CurrentWorld.Roots;
        return siblings.FirstOrDefault(sibling => sibling.Name == prefab.Name) ?? objectWithPrefab(prefab, parent, beforeActivation);
    }

    /// <summary>An object that shows a simple shape, such as <see cref="Primitives.Sphere"/>.</summary>
    public static SceneObject addPrimitiveRenderer(string name, Mesh shape, Transform? parent = null)
    {
        var made = new SceneObject(name, parent?.Object);
        made.AddComponent<MeshRenderer>(renderer => (renderer.Mesh, renderer.Material) = (shape, s_PrimitiveMaterial.Value));
        return made;
    }

    /// <summary>The host's component of this type, added if it has none.</summary>
    public static Comp componentUnique<Comp>(SceneObject host) where Comp : Component, new() => host.EnsureComponent<Comp>();

    /// <summary>Adds a component. With a callback the host is active afterwards, also when it wasn't before.</summary>
    public static Comp component<Comp>(SceneObject host, Delegates.Callback<Comp>? beforeActivation = null) where Comp : Component, new()
    {
        if (beforeActivation == null) return host.AddComponent<Comp>();
        var made = host.AddComponent<Comp>(beforeActivation.Invoke);
        host.SetActive(true);
        return made;
    }

    public static SceneObject objectWithComponent<Comp>(string name, Transform? parent = null, Delegates.Callback<Comp>? beforeActivation = null)
        where Comp : Component, new()
    {
        _id.Ref++;
        var made = new SceneObject(name, parent?.Object, active: false);
        var added = made.AddComponent<Comp>();
        beforeActivation?.Invoke(added);
        made.SetActive(true);
        return made;
    }

    /// <summary>The object gets the component's full type name.</summary>
    public static SceneObject objectWithComponent<Comp>(Transform? parent = null, Delegates.Callback<Comp>? beforeActivation = null) where Comp : Component, new() =>
        objectWithComponent(typeof(Comp).FullName!, parent, beforeActivation);

    /// <summary>The object's name gets a number, which counts the objects made with components.</summary>
    public static SceneObject objectWithComponents<Comp1, Comp2>(string name, Transform? parent = null, Delegates.Callback<Comp1, Comp2>? beforeActivation = null)
        where Comp1 : Component, new() where Comp2 : Component, new()
    {
        var made = new SceneObject($"{name}:{++_id.Ref}", parent?.Object, active: false);
        var (first, second) = (made.AddComponent<Comp1>(), made.AddComponent<Comp2>());
        beforeActivation?.Invoke(first, second);
        made.SetActive(true);
        return made;
    }

    public static SceneObject objectWithComponents<Comp1, Comp2, Comp3>(string name, Transform? parent = null, Delegates.Callback<Comp1, Comp2, Comp3>? beforeActivation = null)
        where Comp1 : Component, new() where Comp2 : Component, new() where Comp3 : Component, new()
    {
        var made = new SceneObject($"{name}:{++_id.Ref}", parent?.Object, active: false);
        var (first, second, third) = (made.AddComponent<Comp1>(), made.AddComponent<Comp2>(), made.AddComponent<Comp3>());
        beforeActivation?.Invoke(first, second, third);
        made.SetActive(true);
        return made;
    }

    public static Comp componentInObject<Comp>(Transform? parent = null, Delegates.Callback<Comp>? beforeActivation = null) where Comp : Component, new() =>
        objectWithComponent(parent, beforeActivation).GetComponent<Comp>()!;

    private static Template? FindPrefab(string path)
    {
        var prefab = Resource.prefab(path);
        if (prefab == null) Logs.warningOnChannel("Ombrix.Core", "Prefab not found:", path);
        return prefab;
    }
}
