namespace Ombrix.Core;

/// <summary>A stopwatch, started when it is made. Engine time is for the main thread only.</summary>
public sealed class Timer(bool isMain = false)
{
    private double startTime = Clock.Now(isMain);
    private double extraTime;
    private double pauseTime;
    private bool paused;

    public double now() => Clock.Now(isMain);

    /// <summary>Seconds since the start, without the pauses that have ended.</summary>
    public double elapsed() => now() - startTime - extraTime;

    public bool isRunning() => !paused;

    /// <summary>Counts from now on. A stopped timer stays stopped.</summary>
    public void reset()
    {
        startTime = now();
        extraTime = 0;
    }

    public void stop()
    {
        if (!paused) pauseTime = now();
        paused = true;
    }

    public void start()
    {
        if (paused) extraTime += now() - pauseTime;
        paused = false;
    }

    public void move(double time) => startTime += time;
}
