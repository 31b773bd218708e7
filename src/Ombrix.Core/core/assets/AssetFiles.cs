namespace Ombrix.Core;

/// <summary>The files that lie under <c>assets/</c>, by resource path. Only they are found, whatever path is asked for.</summary>
internal sealed class AssetFiles
{
    private readonly Dictionary<string, string> _texts = [], _pictures = [];

    public AssetFiles()
    {
        foreach (string folder in (string[])["texts", "tables"])
            foreach (var (path, file) in FilesIn(folder)) _texts.TryAdd(path, file);
        foreach (string folder in (string[])["icons", "images"])
            foreach (var (path, file) in FilesIn(folder)) _pictures.TryAdd(IO.Path.GetFileName(path), file);
    }

    /// <summary>A file of texts/ or tables/, by its path in there without the extension.</summary>
    public string? FindText(string path) => _texts.GetValueOrDefault(path);

    /// <summary>A file of icons/ or images/, by its name alone: in which of their folders it lies doesn't matter.</summary>
    public string? FindPicture(string path) => _pictures.GetValueOrDefault(IO.Path.GetFileName(path));

    private static IEnumerable<(string Path, string File)> FilesIn(string folder)
    {
        string root = IO.Path.Combine(File.Path.dataPath, folder);
        if (!IO.Directory.Exists(root)) yield break;
        foreach (string file in IO.Directory.EnumerateFiles(root, "*", IO.SearchOption.AllDirectories))
            yield return (IO.Path.ChangeExtension(IO.Path.GetRelativePath(root, file), null).Replace('\\', '/'), file);
    }
}
