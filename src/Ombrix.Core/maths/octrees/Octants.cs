using System.Runtime.Intrinsics;

namespace Ombrix.Maths;

/// <summary>
/// The eight children of an octree node in the order they are walked, which decides who is found when a search
/// asks for a few only. A child's side is told in bits: 1, 2 and 4 for the upper half in x, y and z.
/// </summary>
internal static class Octants
{
    private static readonly Vector256<float> s_UpperX = Vector256.Create(0, 0, 0, -1, 0, -1, -1, -1).AsSingle();
    private static readonly Vector256<float> s_UpperY = Vector256.Create(0, 0, -1, 0, -1, -1, 0, -1).AsSingle();
    private static readonly Vector256<float> s_UpperZ = Vector256.Create(0, -1, 0, 0, -1, 0, -1, -1).AsSingle();

    private static ReadOnlySpan<byte> ChildOfSide => [0, 3, 2, 5, 1, 6, 4, 7];

    public static int ChildOn(uint side) => ChildOfSide[(int)side];

    /// <summary>Takes each axis from the half the child lies in.</summary>
    public static Vector3 Pick(int child, Vector3 lower, Vector3 upper) => new(
        s_UpperX[child] == 0 ? lower.X : upper.X,
        s_UpperY[child] == 0 ? lower.Y : upper.Y,
        s_UpperZ[child] == 0 ? lower.Z : upper.Z);

    /// <summary>The children within reach, one bit each, given how far away the lower and the upper halves are on each axis.</summary>
    public static uint Within(Vector3 lower, Vector3 upper, float sqrReach)
    {
        lower *= lower;
        upper *= upper;
        var distances = Vector256.ConditionalSelect(s_UpperX, Vector256.Create(upper.X), Vector256.Create(lower.X))
            + Vector256.ConditionalSelect(s_UpperY, Vector256.Create(upper.Y), Vector256.Create(lower.Y))
            + Vector256.ConditionalSelect(s_UpperZ, Vector256.Create(upper.Z), Vector256.Create(lower.Z));
        return Vector256.LessThanOrEqual(distances, Vector256.Create(sqrReach)).ExtractMostSignificantBits();
    }
}
