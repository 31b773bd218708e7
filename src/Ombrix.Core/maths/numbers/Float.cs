namespace Ombrix.Maths;

/// <summary>Comparing and rounding where the last digit of a float does not count.</summary>
public static class Float
{
    private const float Epsilon = 1e-7f;

    public static bool EqualsWithEpsilon(float a, float b) => MathF.Abs(a - b) < Epsilon;
    public static float FloorWithEpsilon(float a) => MathF.Floor(a + Epsilon);
    public static float CeilWithEpsilon(float a) => MathF.Ceiling(a - Epsilon);
}
