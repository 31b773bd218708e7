namespace Ombrix.Core;

/// <summary>How much work goes into a picture.</summary>
public static class Quality
{
    /// <summary>Samples to a pixel: 1 has jagged edges, 4 and more have smooth ones.</summary>
    public static void SetAntiAliasing(int value)
    {
        if (World.Current?.Graphics is { } graphics) graphics.Samples = Math.Max(value, 1);
    }
}
