/*
 * Feeds a stereo float stream of SDL from Audio.Mix. Open starts the audio subsystem, takes a
 * handle to the new object and opens the stream; Dispose undoes these in reverse. SDL calls Fill
 * with that handle, through which the static method finds its device.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Scenic;

/// <summary>The system's default output, which fetches its samples from the mixer on a thread of its own.</summary>
internal sealed unsafe class AudioDevice : IDisposable
{
    private readonly float[] _block = new float[4096];
    private readonly Audio _audio;
    private GCHandle _self;
    private SDL_AudioStream* _stream;

    private AudioDevice(Audio audio) => _audio = audio;

    public static AudioDevice? Open(Audio audio)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return null;
        var device = new AudioDevice(audio);
        // Keeps the object alive and reachable while native code holds only a number for it.
        device._self = GCHandle.Alloc(device);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Audio.Frequency };
        device._stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(device._self));
        if (device._stream != null && SDL_ResumeAudioStreamDevice(device._stream)) return device;
        // Also cleans up a half-made device: a null stream is skipped.
        device.Dispose();
        return null;
    }

    public void Dispose()
    {
        if (_stream != null) SDL_DestroyAudioStream(_stream);              // waits for the device's thread to leave Fill
        _stream = null;
        // The handle marks an open device, so a second Dispose doesn't quit the subsystem twice.
        if (!_self.IsAllocated) return;
        _self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(IntPtr self, SDL_AudioStream* stream, int wanted, int total)
    {
        var device = (AudioDevice)GCHandle.FromIntPtr(self).Target!;
        while (wanted > 0)
        {
            // Bytes become floats, rounded up to whole left-right pairs: 12 bytes are 3 floats, so
            // 4 are mixed. Larger requests take several rounds.
            var block = device._block.AsSpan(0, Math.Min(device._block.Length, (wanted / sizeof(float) + 1) & ~1));
            device._audio.Mix(block);
            int bytes = block.Length * sizeof(float);
            fixed (float* samples = block) SDL_PutAudioStreamData(stream, (IntPtr)samples, bytes);
            wanted -= bytes;
        }
    }
}
