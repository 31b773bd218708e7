using System.Threading;

namespace Scenic;

/// <summary>Everything that runs together: objects, scene, time, input, physics, sound and drawing.</summary>
public sealed partial class World
{
    private static readonly AsyncLocal<World?> s_current = new();
    private static World? s_process;

    internal WorldLocals Locals { get; } = new();

    /// <summary>The world the running code belongs to. It follows into the threads, tasks and pool jobs started from it.</summary>
    public static World? Current => s_process ?? s_current.Value;

    /// <summary>Makes this the process's only world, so that every thread belongs to it and finding it costs one read.</summary>
    public void OwnProcess() => s_process = this;

    /// <summary>Makes this the current world until the result is disposed.</summary>
    public Entered Enter()
    {
        var before = s_current.Value;
        if (before != this) s_current.Value = this;
        return new Entered(before);
    }

    public readonly struct Entered : IDisposable
    {
        private readonly World? _before;

        internal Entered(World? before) => _before = before;

        public void Dispose()
        {
            if (s_current.Value != _before) s_current.Value = _before;
        }
    }
}
