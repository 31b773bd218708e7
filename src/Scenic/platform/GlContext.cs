/*
 * Pairs an SDL window with an OpenGL 4.5 core context and owns both until Dispose. The constructor
 * yields both or throws and leaves neither; SDL's video part must be running before it.
 */
using SDL;
using static SDL.SDL3;

namespace Scenic;

/// <summary>An SDL window with its OpenGL context.</summary>
internal sealed unsafe class GlContext : IDisposable
{
    private SDL_GLContextState* _context;

    public GlContext(string title, int width, int height, SDL_WindowFlags flags, bool debug)
    {
        // SDL reads these attributes when it creates the window and context, so they must be set
        // first.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 4);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 5);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, debug ? (int)SDL_GLContextFlag.SDL_GL_CONTEXT_DEBUG_FLAG : 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);     // depth and samples live in the engine's own targets

        Window = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (Window == null) throw Sdl.Failure("refused a window");
        _context = SDL_GL_CreateContext(Window);
        if (_context != null) return;
        // Taken before the window goes, because Failure reads SDL's last error, which a further
        // SDL call may replace.
        var failure = Sdl.Failure("has no OpenGL 4.5");
        SDL_DestroyWindow(Window);
        throw failure;
    }

    public SDL_Window* Window { get; private set; }

    public void MakeCurrent()
    {
        if (!SDL_GL_MakeCurrent(Window, _context)) throw Sdl.Failure("refused the OpenGL context to this thread");
    }

    public void Dispose()
    {
        // A second Dispose ends here, as the first one clears the context.
        if (_context == null) return;
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(Window);
        _context = null;
        Window = null;
    }
}
