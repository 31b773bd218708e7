/*
 * Builds folder paths from the system's special folders, the environment and the program's own
 * location, afresh on each read. It creates none of them, so a caller must make a folder before
 * writing there.
 */
using static System.Environment;

namespace Ombrix.Core;

/// <summary>Where this platform keeps an application's and a user's files.</summary>
internal static class PlatformFolders
{
    public static string Data => IO.Path.Combine(AppContext.BaseDirectory, "assets");

    public static string Storage => IO.Path.Combine(Of(SpecialFolder.LocalApplicationData), "ombrix");

    /// <summary>
    /// On Linux an unset or relative XDG_CACHE_HOME fails the rooted test and gives way to .cache
    /// in the user's home, so the working directory plays no part.
    /// </summary>
    public static string Cache =>
        OperatingSystem.IsLinux() && IO.Path.IsPathRooted(GetEnvironmentVariable("XDG_CACHE_HOME")) ? IO.Path.Combine(GetEnvironmentVariable("XDG_CACHE_HOME")!, "ombrix")
        : OperatingSystem.IsLinux() ? IO.Path.Combine(Of(SpecialFolder.UserProfile), ".cache", "ombrix")
        : IO.Path.Combine(IO.Path.GetTempPath(), "ombrix");

    public static string Downloads
    {
        get
        {
            string home = Of(SpecialFolder.UserProfile);
            string usual = IO.Path.Combine(home, "Downloads");
            string named = IO.Path.Combine(Of(SpecialFolder.ApplicationData), "user-dirs.dirs");
            if (!OperatingSystem.IsLinux() || !IO.File.Exists(named)) return usual;

            // A desktop in another language names its folders there: XDG_DOWNLOAD_DIR="$HOME/Téléchargements"
            const string key = "XDG_DOWNLOAD_DIR=";
            // Matching from the line's start passes over entries commented out with "#".
            string? line = IO.File.ReadLines(named).FirstOrDefault(static line => line.StartsWith(key, StringComparison.Ordinal));
            // With home /home/ana, the value "$HOME/Files" loses its quotes and becomes
            // /home/ana/Files.
            return line == null ? usual : line[key.Length..].Trim().Trim('"').Replace("$HOME", home);
        }
    }

    /// <summary>The folder's path, whether it exists or not.</summary>
    public static string Of(SpecialFolder folder) => GetFolderPath(folder, SpecialFolderOption.DoNotVerify);
}
