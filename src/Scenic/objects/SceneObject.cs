using System.Threading;

namespace Scenic;

/// <summary>A named thing in the scene: a place in space, with ordered children and components.</summary>
public sealed partial class SceneObject : IMortal
{
    private static int s_lastId;

    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private readonly Transform _transform;
    private bool _isEnding;

    public SceneObject(string name, SceneObject? parent = null, bool active = true) : this(Current(parent), name, parent, active) { }

    public SceneObject(World world, string name, SceneObject? parent = null, bool active = true)
    {
        World = world;
        Name = name;
        _transform = new Transform(this);
        ActiveSelf = active;
        Parent = parent;
        if (parent != null)
        {
            CheckParent(parent);
            Layer = parent.Layer;
        }
        Siblings.Add(this);
        IsActive = active && (parent?.IsActive ?? true);
    }

    public World World { get; }
    public string Name { get; set; }

    /// <summary>0 to 31; cameras and physics queries choose by it. A new child takes its parent's.</summary>
    public int Layer { get; set; }

    /// <summary>Unique among all components and scene objects of the process.</summary>
    public int Id { get; } = NextId();

    public Transform Transform
    {
        get
        {
            Check();
            return _transform;
        }
    }

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => _children;
    public IReadOnlyList<Component> Components => _components;
    public bool IsDestroyed { get; private set; }

    /// <summary>The object's own switch; it is active only when all its ancestors are switched on too.</summary>
    public bool ActiveSelf { get; private set; }

    public bool IsActive { get; private set; }

    public SceneObject Root => Parent?.Root ?? this;

    private List<SceneObject> Siblings => Parent?._children ?? World.RootList;

    internal static int NextId() => Interlocked.Increment(ref s_lastId);

    /// <summary>The object stays when another scene is loaded. For root objects; children follow their root.</summary>
    public void KeepAcrossScenes()
    {
        Check();
        if (Parent != null) throw new InvalidOperationException($"'{Name}' has a parent; only a root object can be kept across scenes.");
        IsKeptAcrossScenes = true;
    }

    /// <summary>Counts for root objects only.</summary>
    internal bool IsKeptAcrossScenes { get; private set; }

    /// <summary>Makes the object its new parent's last child, or the scene's last root, and keeps its world pose or its local one.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPose = true)
    {
        Check();
        if (parent != null) CheckParent(parent);
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"'{Name}' can't become a child of '{parent!.Name}', which stands below it.");

        var pose = keepWorldPose ? Transform.LocalToWorld : default;
        var rotation = keepWorldPose ? Transform.Rotation : default;
        IsKeptAcrossScenes = Root.IsKeptAcrossScenes;         // one that becomes a root itself stays as long as the root it leaves
        Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        Transform.MarkMoved();
        if (keepWorldPose) Transform.SetWorldPose(pose, rotation);
        UpdateActivity();
    }

    public void SetActive(bool active)
    {
        Check();
        if (ActiveSelf == active) return;
        ActiveSelf = active;
        UpdateActivity();
    }

    public T AddComponent<T>(Action<T>? configure = null) where T : Component, new()
    {
        Check();
        return (T)Add(new T(), configure == null ? null : made => configure((T)made));
    }

    public Component AddComponent(Type type)
    {
        Check();
        return Add((Component)Activator.CreateInstance(type)!, null);
    }

    private Component Add(Component component, Action<Component>? configure)
    {
        foreach (var required in component.Kind.Required)
            if (!_components.Exists(required.IsInstanceOfType)) AddComponent(required);

        component.PutOn(this);
        configure?.Invoke(component);
        _components.Add(component);
        if (IsActive) component.Wake();
        return component;
    }

    /// <summary>Destroys the object, its children and all their components at the frame's end.</summary>
    public void Destroy()
    {
        if (!IsDestroyed) World.DestroyLater(this);
    }

    /// <summary>Destroys at once. The whole subtree is switched off before its first destroy hook runs.</summary>
    public void DestroyNow()
    {
        if (_isEnding) return;
        SwitchOff();
        End();
    }

    public override string ToString() => Name;

    /// <summary>Throws when the object is destroyed, since whoever still uses it holds it by mistake.</summary>
    internal void Check()
    {
        if (IsDestroyed) throw new ObjectDisposedException(Name, $"The scene object '{Name}' was destroyed.");
    }

    internal void Forget(Component component) => _components.Remove(component);

    internal void MarkChildrenMoved()
    {
        foreach (var child in _children) child._transform.MarkMoved();
    }

    /// <summary>Switches the object off for good, with all below it.</summary>
    internal void SwitchOff()
    {
        _isEnding = true;
        UpdateActivity();
    }

    /// <summary>Destroys what was switched off, with all below it.</summary>
    internal void End()
    {
        _isEnding = true;
        do EndComponents();                                   // again, since the last hooks below may add to this object
        while (EndChildren());
        IsDestroyed = true;
        if (Parent is not { _isEnding: true }) Siblings.Remove(this);
    }

    private bool EndChildren()
    {
        bool any = false;
        for (int i = 0; i < _children.Count; i++)
        {
            var child = _children[i];
            if (child.IsDestroyed) continue;
            any = true;
            child.End();
            if (i >= _children.Count || _children[i] != child) i = -1;
        }
        return any;
    }

    private void EndComponents()
    {
        for (int i = 0; i < _components.Count; i++)
        {
            var component = _components[i];
            component.End();
            if (i >= _components.Count || _components[i] != component) i = -1;
        }
    }

    private void CheckParent(SceneObject parent)
    {
        parent.Check();
        if (parent.World != World) throw new InvalidOperationException($"'{Name}' can't stand under '{parent.Name}', which belongs to another world.");
    }

    private static World Current(SceneObject? parent) =>
        parent?.World ?? World.Current ?? throw new InvalidOperationException("A scene object needs a world: enter one, or name a parent.");

    private void UpdateActivity()
    {
        bool active = ActiveSelf && !_isEnding && (Parent?.IsActive ?? true);
        if (active == IsActive) return;
        if (active) Activate();
        else Deactivate();
    }

    // Hooks may add, move and destroy siblings while these walk, so a walk starts over until it finds nothing left to do.

    private void Activate()
    {
        IsActive = true;
        for (int i = 0; i < _components.Count && IsActive; i++)
        {
            var component = _components[i];
            component.Wake();
            if (i >= _components.Count || _components[i] != component) i = -1;
        }
        for (int i = 0; i < _children.Count && IsActive; i++)
        {
            var child = _children[i];
            if (!child.ActiveSelf || child._isEnding || child.IsActive) continue;
            child.Activate();
            if (i >= _children.Count || _children[i] != child) i = -1;
        }
    }

    private void Deactivate()
    {
        IsActive = false;
        for (int i = 0; i < _components.Count && !IsActive; i++)
        {
            var component = _components[i];
            component.TurnOff();
            component.StopAllRoutines();
            if (i >= _components.Count || _components[i] != component) i = -1;
        }
        for (int i = 0; i < _children.Count && !IsActive; i++)
        {
            var child = _children[i];
            if (!child.IsActive) continue;
            child.Deactivate();
            if (i >= _children.Count || _children[i] != child) i = -1;
        }
    }
}
