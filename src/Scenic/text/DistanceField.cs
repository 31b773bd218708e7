using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Scenic;

/// <summary>
/// The distances of a picture's pixels from the outline of a shape. A first text asks for millions of them at once,
/// so their code is compiled at its best from the start: left to itself it would hold up the program's first picture.
/// </summary>
internal static class DistanceField
{
    private const int CurveSteps = 8;

    private readonly record struct Side(Vector2 From, Vector2 Along, float InverseLength);

    /// <summary>
    /// Rows begin at the bottom; the shape counts downwards, with the picture's upper left corner at <paramref name="corner"/>.
    /// Half of 255 is the outline, 255 lies <paramref name="spread"/> pixels inside.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static byte[] Measure(SKPath shape, Vector2 corner, int width, int height, int spread)
    {
        var sides = Flatten(shape);
        var distances = new byte[width * height];
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            {
                float distance = MathF.Min(Distance(sides, corner + new Vector2(x + 0.5f, y + 0.5f), out bool isInside), spread);
                distances[(height - 1 - y) * width + x] = (byte)MathF.Round(127.5f + (isInside ? distance : -distance) / spread * 127.5f);
            }
        }
        return distances;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float Distance(ReadOnlySpan<Side> sides, Vector2 point, out bool isInside)
    {
        float nearest = float.PositiveInfinity;
        int turns = 0;
        foreach (ref readonly var side in sides)
        {
            var off = point - side.From;
            float part = Math.Clamp(Vector2.Dot(off, side.Along) * side.InverseLength, 0, 1);
            nearest = MathF.Min(nearest, Vector2.DistanceSquared(off, side.Along * part));

            // Counts how often the outline goes around the point, by the sides that cross a line to its right.
            float end = side.Along.Y;
            if (off.Y >= 0 == off.Y >= end) continue;
            float crossing = off.Y / end * side.Along.X;
            if (crossing > off.X) turns += end > 0 ? 1 : -1;
        }
        isInside = turns != 0;
        return MathF.Sqrt(nearest);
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
            if (along != Vector2.Zero) sides.Add(new Side(pen, along, 1 / along.LengthSquared()));
            pen = next;
        }
    }
}
