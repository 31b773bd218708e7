/*
 * Runs iterators piecemeal across frames: Routines holds the running ones in start order, and each
 * Routine keeps the Wait its iterator last yielded. Start takes the first step at once; StepDue
 * asks each routine whether its wait is over and steps those that are due. What a step, a
 * condition or a stop made by Routines throws is reported with the owner, so the other routines
 * still run.
 */
namespace Scenic;

/// <summary>Work spread over frames. It ends by itself, when it is stopped, and when its object is switched off or destroyed.</summary>
public sealed class Routine
{
    internal readonly Component Owner;
    private readonly IEnumerator<Wait> _steps;
    private Wait _wait;
    private double _due;
    private int _frame;
    private bool _stepping;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        _steps = steps;
    }

    public bool IsDone { get; private set; }

    public void Stop()
    {
        if (IsDone) return;
        // Set before disposing, so a finally block that calls Stop again returns at once.
        IsDone = true;
        // Disposing runs the routine's finally blocks; within its own step it can't be disposed, and ends there by itself.
        if (!_stepping) _steps.Dispose();
    }

    /// <summary>
    /// The second arm refuses a wait set this frame before looking at its kind: after a step in
    /// frame 7, even zero seconds last until frame 8.
    /// </summary>
    internal bool IsDue(Time time, bool endOfFrame) => _wait.For switch
    {
        Wait.Kind.EndOfFrame => endOfFrame,
        _ when endOfFrame || _frame >= time.Frame => false,
        Wait.Kind.Seconds => time.Now >= _due,
        Wait.Kind.Condition => _wait.Condition!(),
        _ => true,
    };

    internal void Step(Time time)
    {
        _stepping = true;
        try
        {
            if (!IsDone && _steps.MoveNext())
            {
                _wait = _steps.Current;
                // Seconds count from this step: at 2.0, a wait of 0.5 is due from 2.5.
                _due = time.Now + _wait.Time;
                _frame = time.Frame;
            }
            else IsDone = true;
        }
        catch
        {
            IsDone = true;
            throw;
        }
        finally
        {
            _stepping = false;
            // Also disposes a routine that was stopped during its own step.
            if (IsDone) _steps.Dispose();
        }
    }
}

/// <summary>The routines of a world, stepped in the order in which they were started.</summary>
internal sealed class Routines(World world)
{
    private readonly List<Routine> _running = [];

    public Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        // Listed before its first step, so that StopAll called within that step finds it.
        _running.Add(routine);
        Step(routine);
        return routine;
    }

    public void StepDue(bool endOfFrame)
    {
        // Routines started during this pass lie beyond the count and wait for the next.
        int count = _running.Count;
        for (int i = 0; i < count; i++)
        {
            var routine = _running[i];
            if (!routine.IsDone && Asks(routine, endOfFrame)) Step(routine);
        }
        _running.RemoveAll(static routine => routine.IsDone);
    }

    public void StopAll(Component owner)
    {
        for (int i = 0; i < _running.Count; i++)
            if (_running[i].Owner == owner) Stop(_running[i]);
    }

    // Stopping runs the routine's finally blocks.
    private void Stop(Routine routine)
    {
        try
        {
            routine.Stop();
        }
        catch (Exception exception)
        {
            world.Report(exception, routine.Owner);
        }
    }

    private bool Asks(Routine routine, bool endOfFrame)
    {
        try
        {
            return routine.IsDue(world.Time, endOfFrame);
        }
        catch (Exception exception)
        {
            world.Report(exception, routine.Owner);
            Stop(routine);
            return false;
        }
    }

    private void Step(Routine routine)
    {
        try
        {
            routine.Step(world.Time);
        }
        catch (Exception exception)
        {
            world.Report(exception, routine.Owner);
        }
    }
}
