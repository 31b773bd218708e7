namespace Ombrix.Molecular.Computations;

/// <summary>
/// Rings that don't follow from each other. Rings are added up bond by bond, where a bond that two of them share
/// falls out: the two rings of naphthalene give its outline.
/// </summary>
sealed class CycleSpace
{
    // Sums of known rings as sorted bonds, no two with the same last bond.
    readonly Dictionary<long, long[]> _ByLastBond = [];

    public int Count => _ByLastBond.Count;

    /// <summary>Adds a ring, given as its atoms in cyclic order. False when known rings add up to it.</summary>
    public bool Add(int[] ring)
    {
        long[] rest = new long[ring.Length];
        for (int i = 0; i < ring.Length; i++)
        {
            int a = ring[i], b = ring[(i + 1) % ring.Length];
            rest[i] = (long)Math.Min(a, b) << 32 | (long)Math.Max(a, b);
        }
        Array.Sort(rest);
        while (rest.Length > 0 && _ByLastBond.TryGetValue(rest[^1], out long[]? known)) rest = Sum(rest, known);
        return rest.Length > 0 && _ByLastBond.TryAdd(rest[^1], rest);
    }

    static long[] Sum(long[] a, long[] b)
    {
        var sum = new List<long>(a.Length + b.Length);
        int i = 0, j = 0;
        while (i < a.Length || j < b.Length)
        {
            if (j == b.Length || i < a.Length && a[i] < b[j]) sum.Add(a[i++]);
            else if (i == a.Length || b[j] < a[i]) sum.Add(b[j++]);
            else (i, j) = (i + 1, j + 1);
        }
        return [.. sum];
    }
}
