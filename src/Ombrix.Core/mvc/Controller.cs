namespace Ombrix.Core.MVC;

/// <summary>
/// Reacts to input and events, and changes the model that it takes from the view on its object.
/// What it listens for it registers in <see cref="EnterScene"/>; that ends by itself when the controller is destroyed.
/// </summary>
public abstract partial class Controller : Behaviour
{
    private bool _Prepared;

    /// <summary>Runs once, on the controller's first frame.</summary>
    protected virtual void EnterScene() { }

    /// <summary>Runs in every frame, the first one included.</summary>
    protected virtual void FrameLogic() { }

    /// <summary>Runs once, when the controller that entered is destroyed.</summary>
    protected virtual void ExitScene() { }

    /// <summary>Whether the controller has entered the scene and not left it.</summary>
    protected bool Running() => _Prepared;

    protected sealed override void OnFirstFrame()
    {
        _Prepared = true;
        ExitEvents();                                         // what was registered too early doesn't count
        EnterScene();
    }

    [OnlyFor(nameof(FrameLogic))]
    protected sealed override void OnFrame() => FrameLogic();

    protected sealed override void OnDestroyed()
    {
        if (!_Prepared) return;
        try
        {
            ExitScene();
        }
        finally
        {
            ExitEvents();
            _Prepared = false;
        }
    }
}
