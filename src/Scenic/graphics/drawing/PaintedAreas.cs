using System.Runtime.InteropServices;

namespace Scenic;

/// <summary>Where on the screen the calls of a picture draw.</summary>
internal sealed class PaintedAreas
{
    private const int Side = 16, Wide = 32;

    // Each tile of the screen knows the calls that draw there, the last one first, and each of those the areas it paints.
    // Areas of many tiles are kept in one that stands for the whole screen, after all others.
    private readonly int[] _tiles = new int[Side * Side + 1];
    private readonly List<Layer> _layers = [];
    private readonly List<Link> _links = [];
    private readonly List<ScreenArea> _areas = [];

    private record struct Layer(int Call, int FirstLink, int Below);

    private readonly record struct Link(int Area, int Next);

    public void Clear()
    {
        _layers.Clear();
        _links.Clear();
        _areas.Clear();
        Array.Fill(_tiles, -1);
    }

    public void Add(in ScreenArea area, int call)
    {
        _areas.Add(area);
        var (left, bottom, right, top) = TilesOf(area);
        if ((right - left + 1) * (top - bottom + 1) > Wide)
        {
            Add(call, ref _tiles[^1]);
            return;
        }
        for (int y = bottom; y <= top; y++)
            for (int x = left; x <= right; x++) Add(call, ref _tiles[y * Side + x]);
    }

    /// <summary>The last call that draws there, or the given one when none does after it.</summary>
    public int LastAt(in ScreenArea area, int call)
    {
        call = LastAt(area, call, _tiles[^1]);
        var (left, bottom, right, top) = TilesOf(area);
        for (int y = bottom; y <= top; y++)
            for (int x = left; x <= right; x++) call = LastAt(area, call, _tiles[y * Side + x]);
        return call;
    }

    // Puts the latest area into the tile.
    private void Add(int call, ref int tile)
    {
        int above = -1, layer = tile;
        var layers = CollectionsMarshal.AsSpan(_layers);
        for (; layer >= 0 && layers[layer].Call > call; layer = layers[layer].Below) above = layer;
        if (layer >= 0 && layers[layer].Call == call)
        {
            _links.Add(new(_areas.Count - 1, layers[layer].FirstLink));
            layers[layer].FirstLink = _links.Count - 1;
            return;
        }
        if (above < 0) tile = _layers.Count;
        else layers[above].Below = _layers.Count;
        _links.Add(new(_areas.Count - 1, -1));
        _layers.Add(new(call, _links.Count - 1, layer));
    }

    private int LastAt(in ScreenArea area, int call, int tile)
    {
        var layers = CollectionsMarshal.AsSpan(_layers);
        var links = CollectionsMarshal.AsSpan(_links);
        var areas = CollectionsMarshal.AsSpan(_areas);
        for (int layer = tile; layer >= 0 && layers[layer].Call > call; layer = layers[layer].Below)
            for (int i = layers[layer].FirstLink; i >= 0; i = links[i].Next)
                if (areas[links[i].Area].Overlaps(area)) return layers[layer].Call;
        return call;
    }

    private static (int Left, int Bottom, int Right, int Top) TilesOf(in ScreenArea area)
    {
        var tiles = Vector4.Clamp((new Vector4(area.Min, area.Max.X, area.Max.Y) + Vector4.One) * (Side / 2f), Vector4.Zero, new Vector4(Side - 1));
        return ((int)tiles.X, (int)tiles.Y, (int)tiles.Z, (int)tiles.W);
    }
}
