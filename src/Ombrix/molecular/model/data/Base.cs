using System.Threading;

namespace Ombrix.Molecular.Structure.Data;

/// <summary>What every element of the parse-side tree has: an index that tells the order of creation.</summary>
public abstract class Base
{
    static int s_LastIndex;

    public readonly int index = Interlocked.Increment(ref s_LastIndex);

    /// <summary>Whether this element was created before the other one.</summary>
    // The difference still has the right sign after the counter has run past the largest integer.
    public bool IsOlderThan(Base other) => unchecked(index - other.index) < 0;
}
