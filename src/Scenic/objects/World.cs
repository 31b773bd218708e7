using System.Threading;

namespace Scenic;

/// <summary>
/// Everything that runs together: objects, scene, time, input, physics, sound and drawing. Each folder of the engine adds its part.
/// A world without graphics runs everything else.
/// </summary>
public sealed partial class World : IDisposable
{
    private static readonly AsyncLocal<World?> s_current = new();
    private static World? s_process;

    private int _mainThread = Environment.CurrentManagedThreadId;

    public World() => Routines = new Routines(this);

    /// <summary>The world the running code belongs to. It follows into the threads, tasks and pool jobs started from it.</summary>
    public static World? Current => s_process ?? s_current.Value;

    public Time Time { get; } = new();

    internal WorldLocals Locals { get; } = new();
    internal Routines Routines { get; }

    /// <summary>Whether this is the thread that steps the world.</summary>
    public bool IsMainThread => Environment.CurrentManagedThreadId == _mainThread;

    /// <summary>What the engine reports: failures of hooks and routines, and problems with assets and devices. Raised on any thread.</summary>
    public event Action<EngineMessage>? Message;

    /// <summary>The system runs short of memory: free what can be made again.</summary>
    public event Action? LowMemory;

    /// <summary>
    /// Makes this the process's only world, so that every thread belongs to it and finding it costs one read.
    /// What was started from here belongs to it also after its end, when the last logs and settings are written.
    /// </summary>
    public void OwnProcess() => s_process = s_current.Value = this;

    /// <summary>Makes this the current world until the result is disposed.</summary>
    public Entered Enter()
    {
        if (Current == this) return default;
        var before = s_current.Value;
        s_current.Value = this;
        return new Entered(this, before);
    }

    public readonly struct Entered : IDisposable
    {
        private readonly World? _entered, _before;

        internal Entered(World entered, World? before) => (_entered, _before) = (entered, before);

        public void Dispose()
        {
            if (_entered != null) s_current.Value = _before;
        }
    }

    public void Report(EngineMessage message)
    {
        if (Message == null) Write(message);
        foreach (var listener in Delegate.EnumerateInvocationList(Message))
        {
            try
            {
                listener(message);
            }
            catch (Exception exception)
            {
                // A log that fails can't be told to the log.
                Write(message);
                Write(new(MessageKind.Exception, "A listener to the engine's messages failed.", exception));
            }
        }
    }

    internal void Report(Exception exception, object where) =>
        Report(new EngineMessage(MessageKind.Exception, $"{exception.GetType().Name} in {where}: {exception.Message}", exception));

    internal void RaiseLowMemory() => Raise(LowMemory, static listener => listener(), "low-memory event");

    internal void Raise<T>(T? listeners, Action<T> call, string what) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener);
            }
            catch (Exception exception)
            {
                Report(exception, what);
            }
        }
    }

    private static void Write(in EngineMessage message) =>
        Console.Error.WriteLine($"{message.Kind}: {message.Text}{(message.Exception == null ? "" : Environment.NewLine + message.Exception)}");
}
