namespace Ombrix.Core;

/// <summary>
/// The icons of one folder in one texture, so that a menu full of them is drawn in one call.
/// Each is drawn when it is first asked for.
/// </summary>
internal sealed class SpriteAtlas
{
    private const int Pixels = 128;                           // of an icon's side

    private readonly Dictionary<string, string> _files;
    private readonly Dictionary<string, Sprite?> _sprites = [];
    private readonly Texture2D _texture;
    private readonly int _columns;

    private SpriteAtlas(string folder)
    {
        _files = IO.Directory.EnumerateFiles(folder, "*.svg").ToDictionary(static file => IO.Path.GetFileNameWithoutExtension(file));
        _columns = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(_files.Count)));
        _texture = new(_columns * Pixels, _columns * Pixels, mipmaps: true) { Name = IO.Path.GetFileName(folder) };
    }

    /// <summary>The atlas of a folder of icons/; null when there is none.</summary>
    public static SpriteAtlas? Open(string path)
    {
        string folder = IO.Path.Combine(File.Path.dataPath, "icons", IO.Path.GetFileName(path));
        return IO.Directory.Exists(folder) ? new SpriteAtlas(folder) : null;
    }

    public Sprite? Find(string name)
    {
        if (_sprites.TryGetValue(name, out var known)) return known;
        return _files.TryGetValue(name, out string? file) ? _sprites[name] = Draw(file) : null;
    }

    private Sprite? Draw(string file)
    {
        using var icon = Pictures.DrawSvg(IO.File.ReadAllText(file), Pixels);
        if (icon == null) return null;
        int x = _sprites.Count % _columns * Pixels, y = _sprites.Count / _columns * Pixels;
        _texture.Set(x, y, Pixels, Pixels, icon.Get<Color32>());
        return new Sprite(_texture, new Rect(x, y, Pixels, Pixels));
    }
}
