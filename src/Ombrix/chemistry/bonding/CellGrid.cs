namespace Ombrix.Molecular.Computations;

/// <summary>
/// Points sorted into cubic cells, to find the few that are near a place. It is only read once built, so any number of
/// threads may search it.
/// </summary>
sealed class CellGrid
{
    readonly float _CellSize;
    // Cells share the entries of one table, so that a point far off costs nothing. Entry i holds the points from
    // _Starts[i] to _Starts[i + 1].
    readonly int _LastEntry;
    readonly int[] _Starts;
    readonly (Vector3 position, int number)[] _Points;

    /// <param name="cellSize">Also the largest distance that can be searched.</param>
    public CellGrid(ReadOnlySpan<Vector3> points, float cellSize)
    {
        _CellSize = cellSize;
        _LastEntry = (int)BitOperations.RoundUpToPowerOf2((uint)points.Length + 1) - 1;
        _Starts = new int[_LastEntry + 2];
        _Points = new (Vector3, int)[points.Length];

        int[] entries = new int[points.Length];
        for (int i = 0; i < points.Length; i++) _Starts[entries[i] = EntryOf(CellOf(points[i]))]++;
        for (int entry = 1; entry < _Starts.Length; entry++) _Starts[entry] += _Starts[entry - 1];
        for (int i = points.Length - 1; i >= 0; i--) _Points[--_Starts[entries[i]]] = (points[i], i);
    }

    /// <summary>Fills the list with the points within the distance, each once, and the squares of their distances.</summary>
    public void Near(Vector3 place, float distance, List<(int number, float distanceSqr)> found)
    {
        found.Clear();
        var (x, y, z) = CellOf(place);
        for (int dz = -1; dz <= 1; dz++)
            for (int dy = -1; dy <= 1; dy++)
                for (int dx = -1; dx <= 1; dx++)
                {
                    var cell = (x + dx, y + dy, z + dz);
                    int entry = EntryOf(cell);
                    foreach (var (position, number) in _Points.AsSpan(_Starts[entry].._Starts[entry + 1]))
                    {
                        float distanceSqr = Vector3.DistanceSquared(place, position);
                        // Another of the cells around can have the same entry, and would find the point again.
                        if (distanceSqr <= distance * distance && CellOf(position) == cell) found.Add((number, distanceSqr));
                    }
                }
    }

    (int x, int y, int z) CellOf(Vector3 point)
    {
        point /= _CellSize;
        return ((int)MathF.Floor(point.X), (int)MathF.Floor(point.Y), (int)MathF.Floor(point.Z));
    }

    // Neighbours along x have neighbouring entries.
    int EntryOf((int x, int y, int z) cell) => cell.x + (cell.y * 73856093 ^ cell.z * 19349663) & _LastEntry;
}
