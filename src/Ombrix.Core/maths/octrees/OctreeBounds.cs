using Scenic;

namespace Ombrix.Maths;

/// <summary>Objects with boxes, found by box.</summary>
public sealed class OctreeBounds<T> : OctreeBase<T, Bounds, BoxSearch> where T : notnull
{
    /// <summary>Replaces the output by the objects whose boxes intersect the given one, at most max of them, and returns their number.</summary>
    public int Nearby(Bounds bounds, ICollection<T>? output, int max)
    {
        output?.Clear();
        return NearbyAppend(bounds, output, max);
    }

    /// <summary>As <see cref="Nearby"/>, but keeps what the output holds. Without an output it only counts.</summary>
    public int NearbyAppend(Bounds bounds, ICollection<T>? output, int max) => Search(new BoxSearch(bounds), output, max);
}
