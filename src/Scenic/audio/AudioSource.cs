namespace Scenic;

/// <summary>Plays a clip, from its place in the world or straight into both ears.</summary>
public sealed class AudioSource : Component
{
    private const float SpeedOfSound = 343, FullVolumeWithin = 1;

    internal readonly Voice Voice = new();
    private Vector3 _lastPosition, _lastEars;
    private bool _placed;

    /// <summary>Another clip starts from its beginning.</summary>
    public AudioClip? Clip
    {
        get => Voice.Clip;
        set => World.Audio.Change(Voice, value, static (voice, clip) =>
        {
            if (voice.Clip == clip) return;
            voice.Clip = clip;
            voice.Place = 0;
            voice.IsPlaying &= clip != null;
        });
    }

    public bool IsLooping
    {
        get => Voice.IsLooping;
        set => Voice.IsLooping = value;
    }

    public bool IsMuted { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>Speed and height of the sound; 1 plays it as it is.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>0 plays into both ears alike; 1 sounds from where the object is.</summary>
    public float SpatialBlend { get; set; }

    /// <summary>How strongly movement bends the pitch; 1 is real, 0 is not at all.</summary>
    public float Doppler { get; set; } = 1;

    public AudioGroup? Group { get; set; }

    public bool IsPlaying => Voice.IsPlaying;

    /// <summary>The sample that plays next.</summary>
    public int Position
    {
        get => (int)Voice.Place;
        set => World.Audio.Change(Voice, value, static (voice, place) => voice.Place = voice.Clip is { } clip ? Math.Clamp(place, 0, clip.Length - 1) : 0);
    }

    /// <summary>Plays from the beginning.</summary>
    public void Play() => Start(fromBeginning: true);

    /// <summary>Goes on where the source was paused.</summary>
    public void Resume() => Start(fromBeginning: false);

    public void Pause() => World.Audio.Change(Voice, false, static (voice, playing) => voice.IsPlaying = playing);

    public void Stop() => World.Audio.Change(Voice, 0, static (voice, place) => (voice.IsPlaying, voice.Place) = (false, place));

    /// <summary>How loud each band of what plays now is, lowest first, in the source's own volume. The number of bands is a power of two.</summary>
    public void GetSpectrum(Span<float> bands) => World.Audio.ReadSpectrum(Voice, bands);

    protected override void OnEnabled() => World.Audio.Sources.Add(this);

    protected override void OnDisabled()
    {
        Pause();
        World.Audio.Sources.Remove(this);
    }

    private void Start(bool fromBeginning)
    {
        if (!IsOn) return;
        _placed = false;
        Place(World.Audio.Ears, 0);
        World.Audio.Change(Voice, fromBeginning, static (voice, rewind) =>
        {
            if (rewind) voice.Place = 0;
            voice.IsPlaying = voice.Clip != null;
        });
    }

    /// <summary>Takes over where the source and the listener are now.</summary>
    internal void Place(Transform? ears, float seconds)
    {
        float gain = IsMuted ? 0 : Volume * (Group?.Gain ?? 1), left = gain, right = gain, pitch = Pitch;
        if (SpatialBlend > 0 && ears != null)
        {
            Vector3 here = Transform.Position, there = ears.Position, towards = here - there;
            float distance = towards.Length();
            float side = distance > 0.01f ? Vector3.Dot(towards, ears.Right) / distance : 0;
            float far = gain * FullVolumeWithin / MathF.Max(distance, FullVolumeWithin);
            // Equal power: the sound is as loud at the side as in front.
            float angle = (side + 1) * MathF.PI / 4;
            left = float.Lerp(gain, far * MathF.Cos(angle) * MathF.Sqrt(2), SpatialBlend);
            right = float.Lerp(gain, far * MathF.Sin(angle) * MathF.Sqrt(2), SpatialBlend);

            if (_placed && seconds > 0 && Doppler > 0 && distance > 0.01f)
            {
                float approach = Vector3.Dot((there - _lastEars) - (here - _lastPosition), towards) / (distance * seconds) * Doppler * SpatialBlend;
                pitch *= Math.Clamp(1 + approach / SpeedOfSound, 0.5f, 2);
            }
            (_lastPosition, _lastEars, _placed) = (here, there, true);
        }
        (Voice.Left, Voice.Right, Voice.Pitch) = (left, right, pitch);
    }
}
