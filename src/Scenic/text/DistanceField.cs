namespace Scenic;

/// <summary>Turns a smooth-edged shape into the distances of its pixels from its outline.</summary>
internal static class DistanceField
{
    private const float Far = 1e20f;

    /// <summary>Rows come from the top and leave from the bottom. Half of 255 is the outline, 255 lies <paramref name="spread"/> pixels inside.</summary>
    public static byte[] Measure(ReadOnlySpan<byte> coverage, int rowBytes, int width, int height, int spread)
    {
        var outside = new float[width * height];
        var inside = new float[width * height];
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            {
                // A partly covered pixel has the outline within it, so far from its middle.
                float covered = coverage[y * rowBytes + x] / 255f, off = 0.5f - covered;
                outside[y * width + x] = covered <= 0 ? Far : off > 0 ? off * off : 0;
                inside[y * width + x] = covered >= 1 ? Far : off < 0 ? off * off : 0;
            }
        }
        Spread(outside, width, height);
        Spread(inside, width, height);

        var distances = new byte[width * height];
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            {
                float distance = MathF.Sqrt(inside[y * width + x]) - MathF.Sqrt(outside[y * width + x]);
                distances[(height - 1 - y) * width + x] = (byte)Math.Clamp(127.5f + distance / spread * 127.5f, 0, 255);
            }
        }
        return distances;
    }

    // The squared distance to the nearest pixel, columns first, then rows: in each, the lowest of the parabolas that stand on the pixels.
    private static void Spread(float[] grid, int width, int height)
    {
        int longest = Math.Max(width, height);
        var values = new float[longest];
        var feet = new int[longest];
        var borders = new float[longest + 1];
        for (int x = 0; x < width; x++) Spread(grid, x, width, height, values, feet, borders);
        for (int y = 0; y < height; y++) Spread(grid, y * width, 1, width, values, feet, borders);
    }

    private static void Spread(float[] grid, int start, int step, int count, float[] values, int[] feet, float[] borders)
    {
        for (int i = 0; i < count; i++) values[i] = grid[start + i * step];
        int last = 0;
        feet[0] = 0;
        (borders[0], borders[1]) = (float.NegativeInfinity, float.PositiveInfinity);
        for (int i = 1; i < count; i++)
        {
            float border = Border(i, feet[last]);
            while (border <= borders[last]) border = Border(i, feet[--last]);
            feet[++last] = i;
            (borders[last], borders[last + 1]) = (border, float.PositiveInfinity);
        }
        for (int i = 0, at = 0; i < count; i++)
        {
            while (borders[at + 1] < i) at++;
            grid[start + i * step] = (i - feet[at]) * (i - feet[at]) + values[feet[at]];
        }

        float Border(int a, int b) => (values[a] + a * a - values[b] - b * b) / (2 * (a - b));
    }
}
