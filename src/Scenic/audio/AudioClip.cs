namespace Scenic;

/// <summary>Sound in memory: interleaved samples from -1 to 1. It can be written while it plays.</summary>
public sealed class AudioClip
{
    internal readonly float[] Samples;

    /// <param name="length">In samples of one channel.</param>
    public AudioClip(string name, int length, int channels = 1, int frequency = Audio.Frequency)
    {
        if (length <= 0 || channels <= 0 || frequency <= 0) throw new ArgumentException($"A clip of {length} samples in {channels} channels at {frequency} Hz can't be made.");
        Name = name;
        Length = length;
        Channels = channels;
        Frequency = frequency;
        Samples = new float[length * channels];
    }

    public string Name { get; }

    /// <summary>In samples of one channel.</summary>
    public int Length { get; }

    public int Channels { get; }
    public int Frequency { get; }
    public float Seconds => (float)Length / Frequency;

    /// <summary>Writes samples from an offset on, and goes on at the clip's beginning when its end is reached.</summary>
    public void Write(ReadOnlySpan<float> samples, int offset = 0)
    {
        int place = offset * Channels;
        while (!samples.IsEmpty)
        {
            var part = Samples.AsSpan(place % Samples.Length);
            int count = Math.Min(part.Length, samples.Length);
            samples[..count].CopyTo(part);
            samples = samples[count..];
            place += count;
        }
    }

    /// <summary>Reads samples from an offset on, and goes on at the clip's beginning when its end is reached.</summary>
    public void Read(Span<float> into, int offset = 0)
    {
        int place = offset * Channels;
        while (!into.IsEmpty)
        {
            ReadOnlySpan<float> part = Samples.AsSpan(place % Samples.Length);
            int count = Math.Min(part.Length, into.Length);
            part[..count].CopyTo(into);
            into = into[count..];
            place += count;
        }
    }
}
