using System.Collections.Concurrent;
using SDL;
using static SDL.SDL3;

namespace Scenic;

/// <summary>A window of the desktop. There is one in a process, used on the main thread.</summary>
public sealed class Window : IDrawSurface
{
    private readonly GlContext _context;
    private readonly List<WindowEvent> _events = [];
    private readonly ConcurrentQueue<Action> _answers = new();

    public unsafe Window(string title, int width = 1280, int height = 800)
    {
        Sdl.StartVideo(offscreen: false);
        try
        {
            _context = new GlContext(title, width, height, SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY, debug: false);
        }
        catch
        {
            Sdl.StopVideo();
            throw;
        }
        Size = ReadSize();
        LostDisplay.Await();
        SDL_GL_SetSwapInterval(1);
        SDL_StartTextInput(Handle);
    }

    public unsafe string Title
    {
        get => SDL_GetWindowTitle(Handle) ?? "";
        set => SDL_SetWindowTitle(Handle, value);
    }

    /// <summary>In pixels, as it stood at the last poll: cameras ask for it with each thing they draw, and some systems are slow to tell.</summary>
    public (int Width, int Height) Size { get; private set; }

    /// <summary>Pixels to an inch, as far as the system knows: 96 on a plain screen.</summary>
    public unsafe float DotsPerInch => 96 * SDL_GetWindowDisplayScale(Handle);

    /// <summary>Pictures a second that its display shows.</summary>
    public unsafe float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Handle));
            return mode != null && mode->refresh_rate > 0 ? mode->refresh_rate : 60;
        }
    }

    /// <summary>What happened between the last two polls, in order.</summary>
    public IReadOnlyList<WindowEvent> Events => _events;

    internal string ClipboardText
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    internal unsafe SDL_Window* Handle => _context.Window;

    /// <summary>Replaces <see cref="Events"/> by what the system has told since.</summary>
    public unsafe void Poll()
    {
        _events.Clear();
        SDL_PumpEvents();
        Size = ReadSize();                                    // before the mouse's places are counted from its lower edge
        SDL_Event e;
        while (SDL_PollEvent(&e))
            if (Translate(e) is { } translated) _events.Add(translated);
        while (_answers.TryDequeue(out var answer)) answer();
    }

    /// <summary>Lets the user choose files to open; none when they cancel. Extensions are written <c>pdb;cif</c>, or <c>*</c> for all.</summary>
    public Task<IReadOnlyList<string>> ChooseFiles(string kind, string extensions, string? folder = null) => FileDialog.Open(this, kind, extensions, folder);

    /// <summary>Lets the user say where to save a file; nothing when they cancel.</summary>
    public async Task<string?> ChooseSavePath(string kind, string extensions, string? path = null) =>
        (await FileDialog.Save(this, kind, extensions, path)).FirstOrDefault();

    internal void RunAtNextPoll(Action answer) => _answers.Enqueue(answer);

    public void MakeCurrent() => _context.MakeCurrent();

    public nint FindFunction(string name) => SDL_GL_GetProcAddress(name);

    /// <summary>Shows what was drawn to the window's own frame buffer.</summary>
    internal unsafe void Present() => SDL_GL_SwapWindow(Handle);

    public void Dispose()
    {
        _context.Dispose();
        Sdl.StopVideo();
    }

    private unsafe (int, int) ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(Handle, &width, &height);
        return (width, height);
    }

    private unsafe WindowEvent? Translate(in SDL_Event e) => e.Type switch
    {
        SDL_EventType.SDL_EVENT_KEY_DOWN => OfKey(WindowEventKind.KeyDown, e.key),
        SDL_EventType.SDL_EVENT_KEY_UP => OfKey(WindowEventKind.KeyUp, e.key),
        SDL_EventType.SDL_EVENT_TEXT_INPUT => new(WindowEventKind.Text) { Text = e.text.GetText() },
        SDL_EventType.SDL_EVENT_MOUSE_MOTION => new(WindowEventKind.MouseMove)
        {
            Position = ToPixels(e.motion.x, e.motion.y),
            Amount = new Vector2(e.motion.xrel, -e.motion.yrel) * SDL_GetWindowPixelDensity(Handle),
        },
        SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN => OfButton(WindowEventKind.MouseDown, e.button),
        SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP => OfButton(WindowEventKind.MouseUp, e.button),
        SDL_EventType.SDL_EVENT_MOUSE_WHEEL => new(WindowEventKind.MouseWheel)
        {
            Position = ToPixels(e.wheel.mouse_x, e.wheel.mouse_y),
            Amount = new(e.wheel.x, e.wheel.y),
        },
        SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE => new(WindowEventKind.MouseLeave),
        SDL_EventType.SDL_EVENT_DROP_FILE => new(WindowEventKind.FileDrop) { Position = ToPixels(e.drop.x, e.drop.y), Text = e.drop.GetData() },
        SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED => new(WindowEventKind.FocusGained),
        SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST => new(WindowEventKind.FocusLost),
        SDL_EventType.SDL_EVENT_DID_ENTER_BACKGROUND => new(WindowEventKind.Paused),
        SDL_EventType.SDL_EVENT_DID_ENTER_FOREGROUND => new(WindowEventKind.Resumed),
        SDL_EventType.SDL_EVENT_LOW_MEMORY => new(WindowEventKind.LowMemory),
        SDL_EventType.SDL_EVENT_QUIT => new(WindowEventKind.CloseAsked),     // comes after the window's own request too
        _ => null,
    };

    private static WindowEvent OfKey(WindowEventKind kind, in SDL_KeyboardEvent e) => new(kind)
    {
        Key = (int)e.scancode,
        KeyCharacter = (uint)e.key,
        IsRepeat = e.repeat,
    };

    private WindowEvent OfButton(WindowEventKind kind, in SDL_MouseButtonEvent e) =>
        new(kind) { Button = e.button, Position = ToPixels(e.x, e.y) };

    // The system counts window units from the upper left corner.
    private unsafe Vector2 ToPixels(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(Handle);
        return new(x * density, Size.Height - y * density);
    }
}
