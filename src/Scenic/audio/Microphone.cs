using SDL;
using static SDL.SDL3;

namespace Scenic;

/// <summary>
/// The system's default microphone, heard into a clip of one second that is written round and round: one channel, 48,000 samples.
/// </summary>
public sealed unsafe class Microphone
{
    private readonly float[] _block = new float[4800];
    private SDL_AudioStream* _stream;

    /// <summary>What was heard in the last second; none while nobody listens.</summary>
    public AudioClip? Clip { get; private set; }

    /// <summary>The sample of the clip that is written next.</summary>
    public int Position { get; private set; }

    public bool IsListening => Clip != null;

    /// <summary>Whether the system has any microphone.</summary>
    public static bool Exists
    {
        get
        {
            if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return false;
            using var devices = SDL_GetAudioRecordingDevices();
            int count = devices?.Count ?? 0;
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            return count > 0;
        }
    }

    /// <summary>Begins to listen. Throws when the system has no microphone or refuses it.</summary>
    public AudioClip Start()
    {
        if (Clip != null) return Clip;
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) throw new IO.IOException($"Sound isn't available: {SDL_GetError()}");
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 1, freq = Audio.Frequency };
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_RECORDING, &format, null, 0);
        if (_stream == null || !SDL_ResumeAudioStreamDevice(_stream))
        {
            var failure = new IO.IOException($"The microphone can't be opened: {SDL_GetError()}");
            Close();
            throw failure;
        }
        Position = 0;
        return Clip = new AudioClip("Microphone", Audio.Frequency);
    }

    public void Stop()
    {
        if (Clip == null) return;
        Clip = null;
        Close();
    }

    internal void Update()
    {
        if (Clip == null) return;
        fixed (float* samples = _block)
            while (SDL_GetAudioStreamData(_stream, (IntPtr)samples, _block.Length * sizeof(float)) is var bytes and > 0)
                Hear(_block.AsSpan(0, bytes / sizeof(float)));
    }

    private void Hear(ReadOnlySpan<float> samples)
    {
        Clip!.Write(samples, Position);
        Position = (Position + samples.Length) % Clip.Length;
    }

    private void Close()
    {
        if (_stream != null) SDL_DestroyAudioStream(_stream);
        _stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
