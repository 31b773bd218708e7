namespace Ombrix.Maths;

/// <summary>Chance, for any thread. Ranges leave out their upper end; an empty one gives its lower end.</summary>
public static class Random
{
    public static System.Random get() => System.Random.Shared;

    /// <summary>From 0 up to 1.</summary>
    public static float ratio() => get().NextSingle();

    public static float floatBetween(float min, float max) => max > min ? min + (max - min) * ratio() : min;

    public static int intBetween(int min, int max) => max > min ? get().Next(min, max) : min;
}
