namespace Scenic;

/// <summary>
/// A part of a scene object, with the hooks that the world calls on the main thread. A hook that a type doesn't override costs nothing.
/// </summary>
public abstract class Component : IMortal
{
    private SceneObject? _object;
    private bool _enabled = true;
    private bool _created, _isEnding;
    private bool _hasRoutines;

    internal readonly ComponentKind Kind;
    internal Hook Listed;
    internal bool HadFirstFrame;

    protected Component() => Kind = ComponentKind.Of(GetType());

    /// <summary>Unique among all components and scene objects of the process.</summary>
    public int Id { get; } = SceneObject.NextId();

    public bool IsDestroyed { get; private set; }

    /// <summary>Created, enabled, and on an active object: its hooks are called.</summary>
    public bool IsOn { get; private set; }

    public SceneObject Object
    {
        get
        {
            if (IsDestroyed) throw new ObjectDisposedException(GetType().Name, "This component was destroyed.");
            return _object ?? throw new InvalidOperationException($"{GetType().Name} isn't on a scene object yet. Components are made with AddComponent.");
        }
    }

    public Transform Transform => Object.Transform;

    public World World => Object.World;

    /// <summary>Whether the component itself is switched on; it also needs an active object to run.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (!value) TurnOff();
            else if (_created && _object!.IsActive) TurnOn();
        }
    }

    public T? GetComponent<T>() where T : class => Object.GetComponent<T>();

    /// <summary>Runs the routine's first step now, and the later ones on the main thread while the object is active.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps)
    {
        _hasRoutines = true;
        return World.Routines.Start(this, steps);
    }

    public void StopAllRoutines()
    {
        if (!_hasRoutines) return;
        _hasRoutines = false;
        _object!.World.Routines.StopAll(this);
    }

    /// <summary>Takes the component off its object at the frame's end.</summary>
    public void Destroy()
    {
        if (!IsDestroyed) World.DestroyLater(this);
    }

    public void DestroyNow()
    {
        if (_isEnding) return;
        End();
        _object!.Forget(this);
    }

    public override string ToString() => $"{GetType().Name} on {_object?.Name ?? "nothing"}";

    protected virtual void OnCreated() { }
    protected virtual void OnEnabled() { }
    protected internal virtual void OnFirstFrame() { }
    protected internal virtual void OnFrame() { }
    protected internal virtual void OnLateFrame() { }
    protected internal virtual void OnPhysicsStep() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    /// <summary>The frame's moment for work that other threads queued for the main thread.</summary>
    protected internal virtual void OnDispatch() { }

    protected internal virtual void OnQuit() { }
    protected internal virtual void OnFocus(bool hasFocus) { }
    protected internal virtual void OnPause(bool isPaused) { }
    protected internal virtual void OnBeforeRender(Camera camera) { }
    protected internal virtual void OnAfterRender(Camera camera) { }
    protected internal virtual void OnTriggerEnter(Collider other) { }
    protected internal virtual void OnTriggerStay(Collider other) { }
    protected internal virtual void OnTriggerExit(Collider other) { }

    internal void PutOn(SceneObject owner) => _object = owner;

    internal void Wake()
    {
        if (_isEnding) return;
        if (!_created)
        {
            _created = true;
            Guarded(OnCreated);
        }
        if (_enabled && _object!.IsActive) TurnOn();
    }

    private void TurnOn()
    {
        if (IsOn || _isEnding) return;                        // its own created hook may have ended it
        IsOn = true;
        _object!.World.Enlist(this);
        Guarded(OnEnabled);
    }

    internal void TurnOff()
    {
        if (!IsOn) return;
        IsOn = false;
        Guarded(OnDisabled);
    }

    /// <summary>Switches the component off and runs the destroy hook, once; a component that was never active gets it too.</summary>
    internal void End()
    {
        if (_isEnding) return;
        _isEnding = true;
        TurnOff();
        Guarded(OnDestroyed);
        StopAllRoutines();
        IsDestroyed = true;
    }

    private void Guarded(Action hook)
    {
        try
        {
            hook();
        }
        catch (Exception exception)
        {
            _object!.World.Report(exception, this);
        }
    }
}
