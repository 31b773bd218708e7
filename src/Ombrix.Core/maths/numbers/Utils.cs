using System.Threading;

namespace Ombrix.Maths;

/// <summary>Ids that never repeat, and small sums about angles.</summary>
public static class Utils
{
    private static readonly WorldLocal<long> s_LastUnique = new(() => 0);

    /// <summary>A new id, from 1 upwards.</summary>
    public static long unique() => Interlocked.Increment(ref s_LastUnique.Ref);

    /// <summary>Keeps later ids above one that came from a peer or a file.</summary>
    public static void foundUnique(long foundId)
    {
        ref long last = ref s_LastUnique.Ref;
        for (long seen = Volatile.Read(ref last); seen < foundId;)
        {
            long before = Interlocked.CompareExchange(ref last, foundId, seen);
            if (before == seen) return;
            seen = before;
        }
    }

    public static float deg2rad(float degrees) => degrees * MathF.PI / 180;

    /// <summary>How far the sides of a regular polygon lie from its centre.</summary>
    public static float CalcPolygonApothem(int numSides, float lengthOfSide) => lengthOfSide / (2 * MathF.Tan(MathF.PI / numSides));

    public static Vector2 GetPointOnCircle(float deg, float radius)
    {
        var (sin, cos) = MathF.SinCos(deg * (MathF.PI / 180));
        return new Vector2(cos, sin) * radius;
    }

    /// <summary>The remainder from 0 up to the total, for numbers below zero as well.</summary>
    public static int UnsignedMod(int num, int total) => (num % total + total) % total;
}
