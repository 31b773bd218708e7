using System.Threading;
using SDL;
using static SDL.SDL3;

namespace Scenic;

/// <summary>Starts SDL's video part, and tells its errors.</summary>
internal static class Sdl
{
    /// <summary>Worlds may draw in threads of their own, but SDL takes only one at a time.</summary>
    public static readonly Lock Gate = new();

    /// <summary>Each call needs one <see cref="StopVideo"/>. The first one of the process chooses between the display and memory.</summary>
    public static void StartVideo(bool offscreen)
    {
        if (offscreen) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        else SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw Failure(offscreen ? "can't draw offscreen" : "found no display");
    }

    public static void StopVideo() => SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);

    public static PlatformException Failure(string what) => new($"The system {what}: {SDL_GetError()}");
}
