/*
 * Turns a vector outline into a grid of bytes that GlyphAtlas stores as a glyph. Flatten breaks
 * the path into straight sides; for each one, Approach lowers the squared distances of the pixels
 * near it and Cross notes which pixels it winds around. Measure then joins both: the distance
 * gives the size of the value, the winding its sign.
 */
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Scenic;

/// <summary>The distances of a picture's pixels from the outline of a shape.</summary>
internal static class DistanceField
{
    private const int CurveSteps = 8;

    /// <summary>
    /// Along runs from one end to the other; InverseLength is 1 over its squared length, so that
    /// projecting a pixel needs no division.
    /// </summary>
    private readonly record struct Side(Vector2 From, Vector2 Along, float InverseLength);

    /// <summary>
    /// Rows begin at the bottom; the shape counts downwards, with the picture's upper left corner at <paramref name="corner"/>.
    /// Half of 255 is the outline, 255 lies <paramref name="spread"/> pixels inside.
    /// </summary>
    public static byte[] Measure(SKPath shape, Vector2 corner, int width, int height, int spread)
    {
        var nearest = new float[width * height];              // squared
        // The extra column takes the closing entry of sides that pass right of the picture.
        var turns = new int[(width + 1) * height];            // how often the outline goes around a pixel, less than around the one before
        // Caps the distance at spread, which keeps the later quotient between 0 and 1.
        Array.Fill(nearest, spread * spread);
        foreach (var side in Flatten(shape))
        {
            // Only From moves, as Along is a difference of two points.
            var placed = side with { From = side.From - corner };
            Approach(placed, nearest, width, height, spread);
            Cross(placed, turns, width, height);
        }

        var distances = new byte[width * height];
        for (int y = 0; y < height; y++)
        {
            int around = 0;
            for (int x = 0; x < width; x++)
            {
                // The running sum gives the pixel's winding number; anything but 0 is inside,
                // whichever way the outline runs.
                around += turns[y * (width + 1) + x];
                float distance = MathF.Sqrt(nearest[y * width + x]) / spread;
                // With a spread of 8, a pixel 2 outside gives 127.5 - 0.25 * 127.5 = 95.6, stored
                // as 96. The row is flipped because the shape counts downwards.
                distances[(height - 1 - y) * width + x] = (byte)MathF.Round(127.5f + (around != 0 ? distance : -distance) * 127.5f);
            }
        }
        return distances;
    }

    // Compiled at its best from the start: the first text asks for so many distances that it would hold up the program's first picture.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Approach(in Side side, float[] nearest, int width, int height, int spread)
    {
        // Pixels beyond this box are further than spread from the side, so the cap already holds
        // for them.
        Vector2 to = side.From + side.Along, min = Vector2.Min(side.From, to) - new Vector2(spread), max = Vector2.Max(side.From, to) + new Vector2(spread);
        int left = Math.Max((int)min.X, 0), right = Math.Min((int)max.X, width - 1), top = Math.Max((int)min.Y, 0), bottom = Math.Min((int)max.Y, height - 1);
        for (int y = top; y <= bottom; y++)
        {
            for (int x = left; x <= right; x++)
            {
                var off = new Vector2(x + 0.5f, y + 0.5f) - side.From;
                // The clamp makes the nearest point an end of the side when the pixel lies past
                // it: for a side from (0, 0) to (4, 0) and a centre at (5.5, 0.5), 22 / 16 becomes
                // 1 and the squared distance is 2.5.
                float part = Math.Clamp(Vector2.Dot(off, side.Along) * side.InverseLength, 0, 1);
                ref float known = ref nearest[y * width + x];
                known = MathF.Min(known, Vector2.DistanceSquared(off, side.Along * part));
            }
        }
    }

    /// <summary>The outline goes once more around all pixels to the left of this side.</summary>
    private static void Cross(in Side side, int[] turns, int width, int height)
    {
        float from = side.From.Y, to = from + side.Along.Y;
        // Takes rows whose centre is at or below the upper end and above the lower one, so a
        // corner shared by two sides counts once. From 1.2 to 3.5 these are rows 1 and 2. A level
        // side gets no row, which also spares the division by zero below.
        int first = Math.Max((int)MathF.Ceiling(MathF.Min(from, to) - 0.5f), 0), end = Math.Min((int)MathF.Ceiling(MathF.Max(from, to) - 0.5f), height);
        for (int y = first; y < end; y++)
        {
            float crossing = side.From.X + (y + 0.5f - from) / side.Along.Y * side.Along.X;
            int turn = side.Along.Y > 0 ? 1 : -1, row = y * (width + 1);
            // Adds the turn from column 0 and takes it back at the first pixel whose centre isn't
            // left of the crossing: at 3.2 that is pixel 3.
            turns[row] += turn;
            turns[row + Math.Clamp((int)MathF.Ceiling(crossing - 0.5f), 0, width)] -= turn;
        }
    }

    private static Side[] Flatten(SKPath shape)
    {
        var sides = new List<Side>();
        var points = new SKPoint[4];
        Vector2 start = default, pen = default;
        using var steps = shape.CreateRawIterator();
        for (var verb = steps.Next(points); verb != SKPathVerb.Done; verb = steps.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    start = pen = At(0);
                    break;
                case SKPathVerb.Line:
                    LineTo(At(1));
                    break;
                case SKPathVerb.Quad or SKPathVerb.Conic:
                    Vector2 a = pen, b = At(1), c = At(2);
                    for (int i = 1; i <= CurveSteps; i++)
                    {
                        float t = (float)i / CurveSteps;
                        LineTo(Vector2.Lerp(Vector2.Lerp(a, b, t), Vector2.Lerp(b, c, t), t));
                    }
                    break;
                case SKPathVerb.Cubic:
                    Vector2 p = pen, q = At(1), r = At(2), s = At(3);
                    for (int i = 1; i <= CurveSteps; i++)
                    {
                        float t = (float)i / CurveSteps;
                        Vector2 pq = Vector2.Lerp(p, q, t), qr = Vector2.Lerp(q, r, t), rs = Vector2.Lerp(r, s, t);
                        LineTo(Vector2.Lerp(Vector2.Lerp(pq, qr, t), Vector2.Lerp(qr, rs, t), t));
                    }
                    break;
                case SKPathVerb.Close:
                    LineTo(start);
                    break;
            }
        }
        return [.. sides];

        Vector2 At(int i) => new(points[i].X, points[i].Y);

        void LineTo(Vector2 next)
        {
            var along = next - pen;
            // A side without length would make InverseLength infinite and spoil distances with
            // NaN.
            if (along != Vector2.Zero) sides.Add(new Side(pen, along, 1 / along.LengthSquared()));
            pen = next;
        }
    }
}
