namespace Ombrix.Maths;

/// <summary>Objects at points, found by sphere.</summary>
public sealed class OctreePoints<T> : OctreeBase<T, Vector3, SphereSearch> where T : notnull
{
    /// <summary>Replaces the output by the objects within the distance, at most max of them and in no order of distance, and returns their number.</summary>
    public int Nearby(Vector3 point, float dist, ICollection<T>? output, int max)
    {
        output?.Clear();
        return NearbyAppend(point, dist, output, max);
    }

    /// <summary>As <see cref="Nearby"/>, but keeps what the output holds. Without an output it only counts.</summary>
    public int NearbyAppend(Vector3 point, float dist, ICollection<T>? output, int max) =>
        Search(new SphereSearch(point, dist), output, max);
}
