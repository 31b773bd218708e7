using System.Threading;

namespace Scenic;

/// <summary>The world's sound. Without a device everything plays on unheard.</summary>
public sealed class Audio
{
    public const int Frequency = 48_000;

    private readonly Lock _lock = new();
    private readonly List<Voice> _voices = [];
    private readonly float[] _unheard = new float[2048];
    private AudioDevice? _device;
    private double _owed;

    internal List<AudioSource> Sources { get; } = [];
    internal List<AudioListener> Listeners { get; } = [];

    /// <summary>The loudness of everything, 0 to 1.</summary>
    public float Volume { get; set; } = 1;

    public Microphone Microphone { get; } = new();

    internal Transform? Ears => Listeners.Count > 0 ? Listeners[^1].Transform : null;

    /// <summary>Plays on the system's default device from now on. False when there is none.</summary>
    public bool Open() => (_device ??= AudioDevice.Open(this)) != null;

    internal void Close()
    {
        _device?.Dispose();
        _device = null;
        Microphone.Stop();
    }

    internal void Update(float seconds)
    {
        var ears = Ears;
        foreach (var source in Sources)
            if (source.IsPlaying) source.Place(ears, seconds);
        Microphone.Update();

        if (_device != null) return;
        for (_owed += seconds * Frequency; _owed >= 1 && IsAnythingPlaying();)
        {
            int frames = (int)Math.Min(_owed, _unheard.Length / 2);
            Mix(_unheard.AsSpan(0, frames * 2));
            _owed -= frames;
        }
        if (_owed >= 1) _owed = 0;
    }

    /// <summary>Gives the next samples, left and right in turn. A device asks for them on a thread of its own.</summary>
    internal void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (_lock)
        {
            foreach (var voice in _voices) voice.Mix(stereo);
            _voices.RemoveAll(static voice => !voice.IsPlaying);
        }
        foreach (ref float sample in stereo) sample = Math.Clamp(sample * Volume, -1, 1);
    }

    /// <summary>Changes what the mixer reads between two of its blocks.</summary>
    internal void Change<T>(Voice voice, T value, Action<Voice, T> change)
    {
        lock (_lock)
        {
            change(voice, value);
            if (voice.IsPlaying && !_voices.Contains(voice)) _voices.Add(voice);
        }
    }

    internal void ReadSpectrum(Voice voice, Span<float> bands)
    {
        if (!BitOperations.IsPow2(bands.Length) || bands.Length * 2 > Voice.Remembered)
            throw new ArgumentException($"A spectrum has a power of two of bands, {Voice.Remembered / 2} at most, not {bands.Length}.");
        var samples = new float[bands.Length * 2];
        lock (_lock)
        {
            voice.Past ??= new float[Voice.Remembered];
            if (voice.IsPlaying)
                for (int i = 0; i < samples.Length; i++) samples[i] = voice.Past[(voice.PastEnd - samples.Length + i + Voice.Remembered) % Voice.Remembered];
        }
        Spectrum.Measure(samples, bands);
    }

    private bool IsAnythingPlaying()
    {
        lock (_lock) return _voices.Count > 0;
    }
}
