using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Scenic;

/// <summary>
/// The system's own window for choosing files. Its answer arrives on the main thread, while the window's events are read;
/// it is empty when the user cancels.
/// </summary>
internal sealed unsafe class FileDialog
{
    private readonly TaskCompletionSource<IReadOnlyList<string>> _answer = new();
    private readonly Window _window;
    private readonly SDL_DialogFileFilter* _filter;            // the system reads it until it answers

    private FileDialog(Window window, string kind, string extensions)
    {
        _window = window;
        _filter = (SDL_DialogFileFilter*)NativeMemory.Alloc((nuint)sizeof(SDL_DialogFileFilter));
        *_filter = new() { name = (byte*)Marshal.StringToCoTaskMemUTF8(kind), pattern = (byte*)Marshal.StringToCoTaskMemUTF8(extensions) };
    }

    public static Task<IReadOnlyList<string>> Open(Window window, string kind, string extensions, string? folder)
    {
        var dialog = new FileDialog(window, kind, extensions);
        SDL_ShowOpenFileDialog(&Answered, dialog.Pinned(), window.Handle, dialog._filter, 1, folder, true);
        return dialog._answer.Task;
    }

    public static Task<IReadOnlyList<string>> Save(Window window, string kind, string extensions, string? path)
    {
        var dialog = new FileDialog(window, kind, extensions);
        SDL_ShowSaveFileDialog(&Answered, dialog.Pinned(), window.Handle, dialog._filter, 1, path);
        return dialog._answer.Task;
    }

    private nint Pinned() => GCHandle.ToIntPtr(GCHandle.Alloc(this));

    // Called once, on any thread. A null list means that the system has no such window.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Answered(nint pinned, byte** files, int filter)
    {
        var handle = GCHandle.FromIntPtr(pinned);
        var dialog = (FileDialog)handle.Target!;
        handle.Free();

        var failure = files == null ? Sdl.Failure("can't show a file window") : null;
        var paths = new List<string>();
        for (; files != null && *files != null; files++) paths.Add(Marshal.PtrToStringUTF8((nint)(*files))!);

        Marshal.FreeCoTaskMem((nint)dialog._filter->name);
        Marshal.FreeCoTaskMem((nint)dialog._filter->pattern);
        NativeMemory.Free(dialog._filter);
        dialog._window.RunAtNextPoll(() =>
        {
            if (failure != null) dialog._answer.SetException(failure);
            else dialog._answer.SetResult(paths);
        });
    }
}
