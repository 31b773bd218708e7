/*
 * Plays generated clips through a world's audio and checks positions and samples. Time moves on in
 * two ways: Step advances a world that has no open device, and Mix pulls frames directly, so most
 * tests know exactly how many frames have passed. The world is never entered here, which is why
 * each object is given it explicitly.
 */
using System.Threading;

namespace Scenic.Tests;

public sealed class AudioTests
{
    private readonly World _world = new();

    private AudioSource Source(AudioClip clip) => new SceneObject(_world, "source").AddComponent<AudioSource>(source => source.Clip = clip);

    /// <summary>
    /// Frequency 0 gives a constant 1 instead of a sine, so a mixed sample shows the gain itself.
    /// </summary>
    private static AudioClip Tone(int length, float frequency = 0, int rate = Audio.Frequency)
    {
        var clip = new AudioClip("tone", length, 1, rate);
        clip.Write(Enumerable.Range(0, length).Select(i => frequency == 0 ? 1f : MathF.Sin(2 * MathF.PI * frequency * i / rate)).ToArray());
        return clip;
    }

    /// <summary>
    /// Samples are interleaved, left first: index 0 is the first left sample and ^1 the last right
    /// one.
    /// </summary>
    private float[] Mix(int frames)
    {
        var stereo = new float[frames * 2];
        _world.Audio.Mix(stereo);
        return stereo;
    }

    [Fact]
    public void Without_a_device_a_clip_plays_on_to_its_end()
    {
        var source = Source(Tone(4800));
        source.Play();
        _world.Step(0.05);
        Assert.Equal((true, 2400), (source.IsPlaying, source.Position));
        // The clip lasts 4800 / 48000 = 0.1 s. After 0.05 s it stands at 2400; 0.06 s more passes
        // the end, which stops it and rewinds to 0.
        _world.Step(0.06);
        Assert.Equal((false, 0), (source.IsPlaying, source.Position));
        source.IsLooping = true;
        source.Play();
        // 0.15 s are 7200 frames, and 7200 - 4800 = 2400 after one round.
        _world.Step(0.15);
        Assert.Equal((true, 2400), (source.IsPlaying, source.Position));
        source.Pause();
        _world.Step(0.05);
        source.Resume();
        Assert.Equal(2400, source.Position);
    }

    [Fact]
    public void A_source_that_loses_its_clip_plays_no_more()
    {
        var source = Source(Tone(4800));
        source.Play();
        source.Clip = null;
        Assert.False(source.IsPlaying);
        Assert.Equal(0, Mix(10)[0]);
    }

    [Fact]
    public void A_spectrum_can_be_asked_for_after_days_of_playing()
    {
        var source = Source(Tone(480));
        source.IsLooping = true;
        source.Play();
        source.GetSpectrum(new float[64]);
        // 20000 frames take the 480-frame loop round more than 41 times, so a count that isn't
        // held back would pass the limit.
        for (int i = 0; i < 20; i++) Mix(1000);
        source.GetSpectrum(new float[64]);
        // A 32-bit count of frames at 48000 a second is full after 2^31 / 48000 s, about 12.4
        // hours.
        Assert.InRange(source.Voice.PastEnd, 0, Voice.Remembered);           // it would run over after half a day
    }

    [Fact]
    public void Pitch_and_the_clips_own_rate_set_the_speed()
    {
        var source = Source(Tone(48000, rate: 24000));
        source.Pitch = 2;
        source.Play();
        // The clip's rate halves the speed and the pitch doubles it: 1000 × 24000 / 48000 × 2 =
        // 1000.
        Mix(1000);
        Assert.Equal(1000, source.Position);
    }

    [Fact]
    public void Volume_mute_and_group_set_the_loudness()
    {
        var source = Source(Tone(48000));
        source.Group = new AudioGroup { Decibels = -20 };
        source.Volume = 0.5f;
        source.Play();
        // -20 decibels are a factor of 0.1, times the volume of 0.5.
        Assert.Equal(0.05f, Mix(10)[0], 4);
        source.IsMuted = true;
        _world.Step(0.01);
        Assert.Equal(0, Mix(10)[^1]);
    }

    [Fact]
    public void A_source_at_the_right_sounds_right_and_far_ones_are_quiet()
    {
        new SceneObject(_world, "ears").AddComponent<AudioListener>();
        var source = Source(Tone(48000));
        source.SpatialBlend = 1;
        source.Transform.Position = new(1, 0, 0);
        source.Play();
        var near = Mix(10);
        Assert.True(near[0] < 0.01f && near[1] > 0.9f, $"{near[0]} {near[1]}");
        source.Transform.Position = new(0, 0, 10);
        _world.Step(0.01);
        // Loudness falls with the inverse of the distance: 1 / 10 = 0.1. The step comes between
        // the move and the mix, and the last sample is read, so a short glide to the new gain does
        // no harm.
        Assert.Equal(0.1f, Mix(10)[^1], 3);
    }

    [Fact]
    public void An_approaching_source_sounds_higher()
    {
        new SceneObject(_world, "ears").AddComponent<AudioListener>();
        var source = Source(Tone(480000));
        source.SpatialBlend = 1;
        source.IsLooping = true;
        source.Transform.Position = new(0, 0, 100);
        source.Play();
        source.Transform.Position = new(0, 0, 99.657f);                       // a tenth of the speed of sound
        _world.Step(0.01);
        // Read after the step, so that only the 1000 mixed frames are counted. 0.343 units in 0.01
        // s are 34.3 a second, which makes the speed 1 + 0.1; the tolerance of 2 excludes 1 / (1 -
        // 0.1), which would give 1111.
        int before = source.Position;
        Mix(1000);
        Assert.Equal(1100, source.Position - before, 2d);
    }

    [Fact]
    public void The_spectrum_peaks_at_the_tone_that_plays()
    {
        var source = Source(Tone(48000, 6000));
        source.Play();
        var bands = new float[64];
        source.GetSpectrum(bands);
        Mix(1000);
        source.GetSpectrum(bands);
        // 64 bands share the range up to 24000 Hz, 375 Hz each, and 6000 / 375 = 16.
        Assert.Equal(16, Array.IndexOf(bands, bands.Max()));
    }

    [Fact]
    public void A_device_fetches_its_samples_by_itself_and_the_microphone_fills_its_ring()
    {
        // The hint must be set before the device opens; SDL's dummy driver needs no sound
        // hardware.
        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        Assert.True(_world.Audio.Open());
        var source = Source(Tone(480000));
        source.Play();
        _world.Audio.Microphone.Start();
        Assert.True(SpinWait.SpinUntil(() =>
        {
            // A step of zero seconds moves no time on, so progress can come only from the device's
            // own fetching.
            _world.Step(0);
            return source.Position > 0 && _world.Audio.Microphone.Position > 0;
        }, 5000));
        _world.Dispose();
        Assert.False(_world.Audio.Microphone.IsListening);
    }

    [Fact]
    public void A_clip_is_written_and_read_round_its_end()
    {
        var clip = new AudioClip("ring", 4);
        // Slots 3, 0 and 1 get 1, 2 and 3. Reading five from slot 2 gives 0, 1, 2, 3 and then slot
        // 2 again.
        clip.Write([1, 2, 3], 3);
        var heard = new float[5];
        clip.Read(heard, 2);
        Assert.Equal([0, 1, 2, 3, 0], heard);
    }
}
