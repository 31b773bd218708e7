namespace Ombrix.Maths;

/// <summary>What a search of an octree looks for. All that can match lies within a reach of a box (which may be a point).</summary>
public interface IOctreeSearch<S>
{
    Vector3 Min { get; }
    Vector3 Max { get; }
    float SqrReach { get; }

    bool Matches(in S space);

    /// <summary>The corners of the box around an entry's space, both the same for a point.</summary>
    static abstract (Vector3 Min, Vector3 Max) Corners(in S space);
}
