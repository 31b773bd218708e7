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
        for (int i = 0; i < ring.Length; i++) rest[i] = NumberOf(ring[i], ring[(i + 1) % ring.Length]);
        Array.Sort(rest);
        while (rest.Length > 0 && _ByLastBond.TryGetValue(rest[^1], out long[]? known)) rest = Sum(rest, known);
        return rest.Length > 0 && _ByLastBond.TryAdd(rest[^1], rest);
    }

    // A dictionary's hash of a long mixes its halves, and neighbours in a crystal lattice would all have the same one:
    // the odd factor spreads them.
    static long NumberOf(int a, int b) => (long)Math.Min(a, b) << 32 | (uint)Math.Max(a, b) * 0x9E3779B1;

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
