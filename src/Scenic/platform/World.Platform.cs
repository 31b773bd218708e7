using System.Threading;

namespace Scenic;

public sealed partial class World
{
    private string _clipboard = "";

    /// <summary>The window that the world is shown in; null when it draws in memory or not at all.</summary>
    public Window? Window => Graphics?.Surface as Window;

    /// <summary>The text that the user copied last, here or, when there is a window, anywhere.</summary>
    public string Clipboard
    {
        get => Window?.ClipboardText ?? _clipboard;
        set
        {
            _clipboard = value;
            if (Window is { } window) window.ClipboardText = value;
        }
    }

    /// <summary>Runs frame after frame in real time until the world quits, as many as the window's display shows.</summary>
    public void Run()
    {
        double shortest = 0.95 / (Window?.RefreshRate ?? 60);     // a display that holds the frames back itself is never waited for
        double last = Time.Real;
        while (IsRunning)
        {
            double now = Time.Real;
            Step(now - last);
            last = now;
            double rest = now + shortest - Time.Real;
            if (IsRunning && rest > 0) Thread.Sleep(TimeSpan.FromSeconds(rest));
        }
    }

    private void PollWindow()
    {
        if (Window is not { } window) return;
        window.Poll();
        foreach (var happened in window.Events)
        {
            Obey(happened.Kind);
            Input.Add(happened);
        }
    }

    private void Obey(WindowEventKind kind)
    {
        switch (kind)
        {
            case WindowEventKind.FocusGained or WindowEventKind.FocusLost: SetFocus(kind == WindowEventKind.FocusGained); break;
            case WindowEventKind.Paused or WindowEventKind.Resumed: SetPaused(kind == WindowEventKind.Paused); break;
            case WindowEventKind.LowMemory: RaiseLowMemory(); break;
            case WindowEventKind.CloseAsked: Quit(); break;
        }
    }
}
