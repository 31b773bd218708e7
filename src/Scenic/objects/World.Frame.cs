using System.Diagnostics;

namespace Scenic;

// The frame: what runs, in which order.
public sealed partial class World
{
    private const int MostPhysicsSteps = 17;                  // a third of a second; the rest of a long frame is dropped

    private readonly HookList
        _physicsSteps = new(Hook.PhysicsStep), _dispatches = new(Hook.Dispatch),
        _frames = new(Hook.Frame), _lateFrames = new(Hook.LateFrame),
        _beforeRenders = new(Hook.BeforeRender), _afterRenders = new(Hook.AfterRender),
        _focuses = new(Hook.Focus), _pauses = new(Hook.Pause), _quits = new(Hook.Quit);

    private readonly List<IMortal> _doomed = [];
    private readonly TimeSpan[] _stepTimes = new TimeSpan[Enum.GetValues<FrameStep>().Length];
    private List<Component> _awaitingFirstFrame = [], _firstFrames = [];
    private double _physicsDebt;
    private long _stepStart;
    private bool _isBusy, _inFirstFrames, _quitAsked;         // busy with a frame or a change of scene

    /// <summary>False once the world has quit: no frame runs any more.</summary>
    public bool IsRunning { get; private set; } = true;

    /// <summary>How long a step of the last frame took.</summary>
    public TimeSpan TimeOf(FrameStep step) => _stepTimes[(int)step];

    // Each of these stands in the folder it is about.
    partial void ReadInput();
    partial void MovePhysics();
    partial void PointAtScreen();
    partial void UpdateAudio();
    partial void RenderCameras();
    partial void CloseAudio();
    partial void CloseGraphics();

    /// <summary>Runs one frame that lasts this long.</summary>
    public void Step(double seconds = 1 / 60.0)
    {
        if (_isBusy) throw new InvalidOperationException("A frame can't run within a frame.");
        if (!IsRunning) return;
        using var _ = Enter();
        _mainThread = Environment.CurrentManagedThreadId;
        _isBusy = true;
        try
        {
            RunFrame(seconds);
        }
        finally
        {
            _isBusy = false;
        }
        if (_quitAsked) End();
        else if (_nextScene != null) ChangeScene(_nextScene);
    }

    private void RunFrame(double seconds)
    {
        _stepStart = Stopwatch.GetTimestamp();
        (_firstFrames, _awaitingFirstFrame) = (_awaitingFirstFrame, _firstFrames);

        ReadInput();
        Time.MoveOn(seconds);
        Clock(FrameStep.Input);

        StepPhysics();
        Clock(FrameStep.Physics);

        _dispatches.Call(this, 0, static (component, _) => component.OnDispatch());
        Routines.StepDue(endOfFrame: false);
        Clock(FrameStep.Dispatch);

        RunFirstFrames();
        Clock(FrameStep.FirstFrames);

        PointAtScreen();
        _frames.Call(this, 0, static (component, _) => component.OnFrame());
        _lateFrames.Call(this, 0, static (component, _) => component.OnLateFrame());
        UpdateAudio();
        Clock(FrameStep.Frames);

        RenderCameras();
        Routines.StepDue(endOfFrame: true);
        Clock(FrameStep.Render);

        DestroyMarked();
        Clock(FrameStep.Destruction);
    }

    private void StepPhysics()
    {
        _physicsDebt += Time.Delta;
        for (int step = 0; _physicsDebt >= Time.PhysicsStep - 1e-6; step++)
        {
            if (step == MostPhysicsSteps)
            {
                _physicsDebt = 0;
                return;
            }
            _physicsDebt -= Time.PhysicsStep;
            _physicsSteps.Call(this, 0, static (component, _) => component.OnPhysicsStep());
            MovePhysics();
        }
    }

    // Components added by first-frame hooks have their first frame here too; those added earlier in the frame wait for the next one.
    private void RunFirstFrames()
    {
        _inFirstFrames = true;
        while (_firstFrames.Count > 0)
        {
            var batch = _firstFrames;
            _firstFrames = [];
            foreach (var component in batch.OrderBy(static component => component.Kind.Order))
            {
                component.Listed &= ~Hook.FirstFrame;
                if (!component.IsOn) continue;
                component.HadFirstFrame = true;
                try
                {
                    component.OnFirstFrame();
                }
                catch (Exception exception)
                {
                    Report(exception, component);
                }
            }
        }
        _inFirstFrames = false;
    }

    private void Clock(FrameStep step)
    {
        long now = Stopwatch.GetTimestamp();
        _stepTimes[(int)step] = Stopwatch.GetElapsedTime(_stepStart, now);
        _stepStart = now;
    }

    internal void Enlist(Component component)
    {
        var hooks = component.Kind.Hooks;
        if (hooks == Hook.None) return;
        if (!component.HadFirstFrame && (component.Listed & Hook.FirstFrame) == 0 && (hooks & (Hook.FirstFrame | Hook.AfterFirstFrame)) != 0)
        {
            component.Listed |= Hook.FirstFrame;
            (_inFirstFrames ? _firstFrames : _awaitingFirstFrame).Add(component);
        }
        if ((hooks & Hook.PhysicsStep) != 0) _physicsSteps.Add(component);
        if ((hooks & Hook.Dispatch) != 0) _dispatches.Add(component);
        if ((hooks & Hook.Frame) != 0) _frames.Add(component);
        if ((hooks & Hook.LateFrame) != 0) _lateFrames.Add(component);
        if ((hooks & Hook.BeforeRender) != 0) _beforeRenders.Add(component);
        if ((hooks & Hook.AfterRender) != 0) _afterRenders.Add(component);
        if ((hooks & Hook.Focus) != 0) _focuses.Add(component);
        if ((hooks & Hook.Pause) != 0) _pauses.Add(component);
        if ((hooks & Hook.Quit) != 0) _quits.Add(component);
    }

    internal void CallBeforeRender(Camera camera) => _beforeRenders.Call(this, camera, static (component, c) => component.OnBeforeRender(c));

    internal void CallAfterRender(Camera camera) => _afterRenders.Call(this, camera, static (component, c) => component.OnAfterRender(c));

    /// <summary>Tells all components that the window got or lost the focus.</summary>
    public void SetFocus(bool hasFocus)
    {
        using var _ = Enter();
        _focuses.Call(this, hasFocus, static (component, focus) => component.OnFocus(focus));
    }

    /// <summary>Tells all components that the system pauses or resumes the application.</summary>
    public void SetPaused(bool isPaused)
    {
        using var _ = Enter();
        _pauses.Call(this, isPaused, static (component, paused) => component.OnPause(paused));
    }

    internal void DestroyLater(IMortal thing) => _doomed.Add(thing);

    private void DestroyMarked()
    {
        // Destroy hooks may mark more; those go too.
        for (int i = 0; i < _doomed.Count; i++)
        {
            if (_doomed[i] is SceneObject thing) thing.DestroyNow();
            else ((Component)_doomed[i]).DestroyNow();
        }
        _doomed.Clear();
    }

    /// <summary>Ends the world after the running frame, or at once between frames: quit hooks, then every component is disabled and destroyed.</summary>
    public void Quit()
    {
        _quitAsked = true;
        if (!_isBusy) End();
    }

    public void Dispose() => Quit();

    internal void End()
    {
        if (!IsRunning) return;
        IsRunning = false;
        using (Enter())
        {
            _quits.Call(this, 0, static (component, _) => component.OnQuit());
            DestroyAll(static _ => true);
            DestroyAll(static _ => true);                     // what the last hooks made
            CloseAudio();
            CloseGraphics();
        }
        if (s_process == this) s_process = null;
    }
}
