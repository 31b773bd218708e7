namespace Ombrix.Core;

/// <summary>Ends the program at the Escape key, which is also the Back button of devices that have one.</summary>
public sealed class QuitOnEscapeOrBack : Behaviour
{
    protected override void OnFrame()
    {
        if (World.Input.WasPressed(Key.Escape)) World.Quit();
    }
}
