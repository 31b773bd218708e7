namespace Ombrix.Maths;

public static class Bounding
{
    /// <summary>The box around all boxes that have any size; an empty one at the origin for none.</summary>
    public static Bounds combine(IEnumerable<Bounds> bounds)
    {
        Vector3 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        foreach (var box in bounds)
        {
            if (box.Size == Vector3.Zero) continue;
            min = Vector3.Min(min, box.Min);
            max = Vector3.Max(max, box.Max);
        }
        return min.X <= max.X ? Bounds.FromMinMax(min, max) : default;
    }
}
