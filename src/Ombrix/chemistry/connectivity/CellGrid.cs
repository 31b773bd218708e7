namespace Ombrix.Molecular.Computations;

/// <summary>
/// Points sorted into cubic cells, to find those that are neighbours. It is only read once built, so any number of
/// threads may search it.
/// </summary>
sealed class CellGrid
{
    /// <summary>Far more than atoms ever have. It counts where a file has no real coordinates and all points are one.</summary>
    const int MostNeighbors = 200;

    readonly float _Distance;
    readonly Vector3[] _Points;
    // Cells share the entries of one table, so that a point far off costs nothing. Entry i holds the points from
    // _Starts[i] to _Starts[i + 1], by number.
    readonly int _LastEntry;
    readonly int[] _Starts;
    readonly (Vector3 position, int number)[] _Sorted;

    /// <param name="distance">How far apart neighbours are at most, which is also the size of a cell.</param>
    public CellGrid(Vector3[] points, float distance)
    {
        (_Points, _Distance) = (points, distance);
        _LastEntry = (int)BitOperations.RoundUpToPowerOf2((uint)points.Length + 1) - 1;
        _Starts = new int[_LastEntry + 2];
        _Sorted = new (Vector3, int)[points.Length];

        int[] entries = Array.ConvertAll(points, point => EntryOf(CellOf(point)));
        foreach (int entry in entries) _Starts[entry]++;
        for (int entry = 1; entry < _Starts.Length; entry++) _Starts[entry] += _Starts[entry - 1];
        for (int i = points.Length - 1; i >= 0; i--) _Sorted[--_Starts[entries[i]]] = (points[i], i);
    }

    /// <summary>
    /// Fills the list with the neighbours of a point that have a higher number, so that each pair is found once, and with
    /// the squares of their distances.
    /// </summary>
    public void FindLaterNeighbors(int point, List<(int number, float distanceSqr)> found)
    {
        found.Clear();
        var place = _Points[point];
        var (x, y, z) = CellOf(place);
        for (int dz = -1; dz <= 1; dz++)
            for (int dy = -1; dy <= 1; dy++)
                for (int dx = -1; dx <= 1; dx++)
                {
                    var cell = (x + dx, y + dy, z + dz);
                    int entry = EntryOf(cell);
                    for (int i = _Starts[entry + 1] - 1; i >= _Starts[entry] && _Sorted[i].number > point; i--)
                    {
                        var (position, number) = _Sorted[i];
                        float distanceSqr = Vector3.DistanceSquared(place, position);
                        // Another of the cells around can have the same entry, and would find the point again.
                        if (distanceSqr > _Distance * _Distance || CellOf(position) != cell) continue;
                        found.Add((number, distanceSqr));
                        if (found.Count == MostNeighbors) return;
                    }
                }
    }

    (int x, int y, int z) CellOf(Vector3 point)
    {
        point /= _Distance;
        return ((int)MathF.Floor(point.X), (int)MathF.Floor(point.Y), (int)MathF.Floor(point.Z));
    }

    // Neighbours along x have neighbouring entries.
    int EntryOf((int x, int y, int z) cell) => cell.x + (cell.y * 73856093 ^ cell.z * 19349663) & _LastEntry;
}
