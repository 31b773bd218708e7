namespace Ombrix.Core;

/// <summary>The values of the last moments of engine time, for smoothing what arrives unevenly. For the main thread.</summary>
public sealed class TimeBuffer<T>(double seconds = 1)
{
    private const int MaxUnpruned = 1000;

    private readonly List<(T Value, double Time)> _samples = [];
    private readonly List<T> _values = [];

    /// <summary>Adds a value as if it had come some seconds ago.</summary>
    public void Push(T value, double delay = 0)
    {
        _samples.Add((value, Clock.Now(engineTime: true) - delay));
        if (_samples.Count > MaxUnpruned) Prune();
    }

    /// <summary>Adds the value so many times, spread evenly over the last <paramref name="period"/> seconds.</summary>
    public void Push(T value, int times, double period)
    {
        for (int i = 0; i < times; i++) Push(value, i * period / times);
    }

    /// <summary>The values inside the window, in the order they were pushed. The next call fills the same list again.</summary>
    public List<T> Values()
    {
        Prune();
        _values.Clear();
        foreach (var (value, _) in _samples) _values.Add(value);
        return _values;
    }

    public void Clear()
    {
        _samples.Clear();
        _values.Clear();
    }

    private void Prune()
    {
        double cutoff = Clock.Now(engineTime: true) - seconds;
        int kept = 0;
        for (int i = 0; i < _samples.Count; i++)
            if (_samples[i].Time > cutoff) _samples[kept++] = _samples[i];
        _samples.RemoveRange(kept, _samples.Count - kept);
    }
}
