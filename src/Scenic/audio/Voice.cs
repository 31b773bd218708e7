namespace Scenic;

/// <summary>What the mixer keeps of a source. Place, clip and playing change under the mixer's lock; the rest is read as it stands.</summary>
internal sealed class Voice
{
    public const int Remembered = 16384;

    public AudioClip? Clip;
    public double Place;
    public bool IsPlaying, IsLooping;
    public float Left, Right, Pitch = 1;

    /// <summary>The last samples of the first channel as they were played; kept once somebody asks for a spectrum.</summary>
    public float[]? Past;
    public int PastEnd;

    private float _lastLeft, _lastRight;
    private bool _sounded;

    /// <summary>Adds the next samples to a stereo mix. Volume moves evenly over the block, so that no step is heard.</summary>
    public void Mix(Span<float> stereo)
    {
        if (!IsPlaying || Clip is not { } clip) return;
        if (!_sounded) (_lastLeft, _lastRight) = (Left, Right);
        _sounded = true;

        float[] samples = clip.Samples;
        int channels = clip.Channels, length = clip.Length, frames = stereo.Length / 2;
        double speed = Math.Max(Pitch, 0) * clip.Frequency / Audio.Frequency;
        float left = _lastLeft, right = _lastRight, leftStep = (Left - left) / frames, rightStep = (Right - right) / frames;
        for (int i = 0; i < frames; i++)
        {
            int at = (int)Place, next = at + 1 < length ? at + 1 : IsLooping ? 0 : at;
            float part = (float)(Place - at);
            float l = float.Lerp(samples[at * channels], samples[next * channels], part);
            float r = channels == 1 ? l : float.Lerp(samples[at * channels + 1], samples[next * channels + 1], part);
            stereo[i * 2] += l * (left += leftStep);
            stereo[i * 2 + 1] += r * (right += rightStep);
            if (Past != null)
            {
                Past[PastEnd] = l;
                PastEnd = (PastEnd + 1) % Remembered;
            }

            Place += speed;
            if (Place < length) continue;
            if (IsLooping)
            {
                Place %= length;
                continue;
            }
            Place = 0;
            IsPlaying = _sounded = false;
            break;
        }
        (_lastLeft, _lastRight) = (Left, Right);
    }
}
