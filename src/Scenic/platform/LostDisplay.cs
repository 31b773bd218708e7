using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Scenic;

/// <summary>
/// When an X server goes away, as it does at the end of a desktop session, its client library ends the process on the spot.
/// This lets the world end properly first. Other kinds of display close their windows instead.
/// </summary>
internal static unsafe partial class LostDisplay
{
    public static void Await()
    {
        if (SDL_GetCurrentVideoDriver() == "x11") XSetIOErrorHandler(&EndWorld);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int EndWorld(nint display)
    {
        World.Current?.End();
        Environment.Exit(0);
        return 0;
    }
}
