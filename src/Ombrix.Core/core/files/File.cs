namespace Ombrix.Core;

/// <summary>Reads and writes files by path, on any thread. Errors reach the caller unless an operation says otherwise.</summary>
public static partial class File
{
    /// <summary>The whole file as UTF-8, unless a byte-order mark tells another encoding.</summary>
    public static string readFileContent(string path) => IO.File.ReadAllText(Path.absolute(path));

    public static byte[] readFileBytes(string path) => IO.File.ReadAllBytes(Path.absolute(path));

    public static string[] readFileLines(string path) => IO.File.ReadAllLines(Path.absolute(path));

    public static void writeFileOverride(string path, string content) => Replace(Path.absolute(path), beside => IO.File.WriteAllText(beside, content));

    public static void writeFileOverride(string path, byte[] content) => Replace(Path.absolute(path), beside => IO.File.WriteAllBytes(beside, content));

    public static void writeFileAppend(string path, string content) => IO.File.AppendAllText(Path.absolute(path), content);

    /// <summary>Writes the lines with a separator between them, the platform's line break when none is given.</summary>
    public static void writeFileLines(string path, IEnumerable<string> lines, string? separator = null) =>
        writeFileOverride(path, string.Join(separator ?? Environment.NewLine, lines));

    public static bool IsFolder(string path) => IO.Directory.Exists(Path.absolute(path));

    public static bool exists(string path) => IO.File.Exists(Path.absolute(path));

    /// <summary>Deletes the file if there is one.</summary>
    public static void delete(string path) => IO.File.Delete(Path.absolute(path));

    /// <summary>Deletes the file if it can. A failure is logged.</summary>
    public static void tryDelete(string path)
    {
        try
        {
            delete(path);
        }
        catch (Exception error)
        {
            Logs.debug("Ombrix.Core", "Could not delete", path, error);
        }
    }

    /// <summary>The last write time in local time; for a missing file the year 1601.</summary>
    public static DateTime modified(string path) => IO.File.GetLastWriteTime(Path.absolute(path));

    /// <summary>Creates the folder and its parents unless they exist. A failure is logged and gives false.</summary>
    public static bool ensureFolderExists(string path)
    {
        try
        {
            path = Path.absolute(path);
            IO.Directory.CreateDirectory(path);
            return true;
        }
        catch (Exception error)
        {
            Logs.errorOnChannel("Ombrix.Core", "Could not create directory", path, error);
            return false;
        }
    }

    /// <summary>Writes a new file beside the old one and renames it, so that a failure halfway leaves the old one whole.</summary>
    private static void Replace(string path, Action<string> write)
    {
        if (IO.File.Exists(path))
        {
            path = IO.File.ResolveLinkTarget(path, returnFinalTarget: true)?.FullName ?? path;
            IO.File.OpenWrite(path).Dispose();                // fails for a protected file, which renaming would replace
        }
        string beside = IO.Path.Combine(IO.Path.GetDirectoryName(path)!, "." + IO.Path.GetRandomFileName());
        try
        {
            write(beside);
            if (!OperatingSystem.IsWindows() && IO.File.Exists(path)) IO.File.SetUnixFileMode(beside, IO.File.GetUnixFileMode(path));
            IO.File.Move(beside, path, overwrite: true);
        }
        catch
        {
            IO.File.Delete(beside);
            throw;
        }
    }
}
