using System.Threading;

namespace Ombrix.Core;

public static partial class File
{
    /// <summary>Turns the paths that code, settings and users write into full paths of this platform.</summary>
    public static partial class Path
    {
        private sealed class Roots
        {
            public readonly Lock locker = new();
            public readonly Dictionary<string, string> inProjectCache = [];
            public readonly Dictionary<string, string> inStorageCache = [];

            public string dataPath = PlatformFolders.Data;
            public string persistentDataPath = PlatformFolders.Storage;
            public string temporaryCachePath = PlatformFolders.Cache;
        }

        private static readonly WorldLocal<Roots> s_Roots = new(() => new());

        /// <summary>The folder of packaged assets. The folder around it is the application's.</summary>
        public static string dataPath => s_Roots.Value.dataPath;

        public static string persistentDataPath => s_Roots.Value.persistentDataPath;

        /// <summary>Settles the roots: the platform's, or the given ones, with which a test keeps its files apart from the user's.</summary>
        public static void init(string? dataPath = null, string? persistentDataPath = null, string? temporaryCachePath = null)
        {
            var roots = s_Roots.Value;
            lock (roots.locker)
            {
                roots.dataPath = dataPath ?? PlatformFolders.Data;
                roots.persistentDataPath = persistentDataPath ?? PlatformFolders.Storage;
                roots.temporaryCachePath = temporaryCachePath ?? PlatformFolders.Cache;
                roots.inProjectCache.Clear();
                roots.inStorageCache.Clear();
            }
        }

        /// <summary>The full path, written with the platform's separator. Raises for an empty path.</summary>
        public static string absolute(string path) =>
            IO.Path.GetFullPath(path.Replace('\\', IO.Path.DirectorySeparatorChar).Replace('/', IO.Path.DirectorySeparatorChar));

        /// <summary>A path beside the application.</summary>
        public static string inProject(string path)
        {
            var roots = s_Roots.Value;
            return Find(roots, roots.inProjectCache, path, roots.dataPath + "/../");
        }

        /// <summary>A path in the user's storage, which outlives the run.</summary>
        public static string inStorage(string path)
        {
            var roots = s_Roots.Value;
            return Find(roots, roots.inStorageCache, path, roots.persistentDataPath + "/");
        }

        /// <summary>A new name in the temporary folder. The file isn't created.</summary>
        public static string newTemporaryFile()
        {
            string folder = s_Roots.Value.temporaryCachePath;
            IO.Directory.CreateDirectory(folder);
            return IO.Path.Combine(folder, IO.Path.GetRandomFileName());
        }

        /// <summary>The full paths of the files directly in the folder. The pattern knows * and ?.</summary>
        public static List<string> listFilesInDirectory(string dir, string pattern = "*") => [.. IO.Directory.EnumerateFiles(absolute(dir), pattern)];

        public static List<string> listFoldersInDirectory(string dir, string pattern = "*") => [.. IO.Directory.EnumerateDirectories(absolute(dir), pattern)];

        /// <summary>The file's name without its last extension.</summary>
        public static string extractFilename(string path) => IO.Path.GetFileNameWithoutExtension(absolute(path));

        /// <summary>The last extension without its dot, or nothing.</summary>
        public static string extractExtension(string path) => IO.Path.GetExtension(absolute(path)).TrimStart('.');

        public static string extractDirectory(string path) => IO.Path.GetDirectoryName(absolute(path)) ?? "";

        /// <summary>The user's folder whose name begins like this: documents, downloads, desktop, pictures or home. Empty for any other.</summary>
        public static string specialFolder(string name) => name.ToLowerInvariant() switch
        {
            var n when n.StartsWith("document", StringComparison.Ordinal) => PlatformFolders.Of(Environment.SpecialFolder.MyDocuments),
            var n when n.StartsWith("download", StringComparison.Ordinal) => PlatformFolders.Downloads,
            var n when n.StartsWith("desktop", StringComparison.Ordinal) => PlatformFolders.Of(Environment.SpecialFolder.DesktopDirectory),
            var n when n.StartsWith("picture", StringComparison.Ordinal) => PlatformFolders.Of(Environment.SpecialFolder.MyPictures),
            var n when n.StartsWith("home", StringComparison.Ordinal) => PlatformFolders.Of(Environment.SpecialFolder.UserProfile),
            _ => "",
        };

        /// <summary>The full path of what a user wrote, with macros such as {{STORAGE}} and {{DOWNLOADS}} for the known folders.</summary>
        public static string easyPathing(string path)
        {
            path = path.Trim();
            foreach (string macro in (string[])["{{EXECUTABLE}}", "{{EXE}}", "{{PROJECT}}", "{{BUILD}}"]) path = path.Replace(macro, inProject(""));
            foreach (string macro in (string[])["{{STORAGE}}", "{{STORE}}"]) path = path.Replace(macro, inStorage(""));
            foreach (string folder in (string[])["Desktop", "Downloads", "Documents", "Pictures", "Home"])
                path = path.Replace($"{{{{{folder.ToUpperInvariant()}}}}}", specialFolder(folder));
            return absolute(path);
        }

        private static string Find(Roots roots, Dictionary<string, string> cache, string path, string root)
        {
            lock (roots.locker)
            {
                if (!cache.TryGetValue(path, out string? full)) cache[path] = full = absolute(root + path);
                return full;
            }
        }
    }
}
