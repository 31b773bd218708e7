/*
 * Keeps a hidden 16 by 16 window only for its OpenGL context, while Size is a stored number that
 * never resizes it. Construction, MakeCurrent and Dispose hold Sdl.Gate, as surfaces may live on
 * several threads.
 */
using SDL;
using static SDL.SDL3;

namespace Scenic;

/// <summary>Draws into memory, with or without a display: for tests and for pictures made on a server.</summary>
public sealed class OffscreenSurface : IDrawSurface
{
    private readonly GlContext _context;

    public OffscreenSurface(int width, int height)
    {
        Size = (width, height);
        using var _ = Sdl.Gate.EnterScope();
        Sdl.StartVideo(offscreen: true);
        try
        {
            _context = new GlContext("Offscreen", 16, 16, SDL_WindowFlags.SDL_WINDOW_HIDDEN, debug: true);
        }
        catch
        {
            // Balances StartVideo here, since nobody can dispose an object whose constructor
            // threw.
            Sdl.StopVideo();
            throw;
        }
    }

    public (int Width, int Height) Size { get; set; }

    public void MakeCurrent()
    {
        lock (Sdl.Gate) _context.MakeCurrent();
    }

    public nint FindFunction(string name) => SDL_GL_GetProcAddress(name);

    public void Dispose()
    {
        using var _ = Sdl.Gate.EnterScope();
        _context.Dispose();
        Sdl.StopVideo();
    }
}
