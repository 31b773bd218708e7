using System.Threading;

namespace Ombrix.Core;

public static partial class File
{
    /// <summary>The two roots from which the system forms its paths: beside the application, and the user's own storage.</summary>
    public static partial class Path
    {
        private sealed class Roots
        {
            public readonly Lock locker = new();
            public readonly Dictionary<string, string> inProjectCache = [];
            public readonly Dictionary<string, string> inStorageCache = [];

            public string dataPath = PlatformDataPath();
            public string persistentDataPath = PlatformStoragePath();
        }

        private static readonly WorldLocal<Roots> s_Roots = new(() => new());

        /// <summary>The folder of packaged assets. The folder around it is the application's.</summary>
        public static string dataPath => s_Roots.Value.dataPath;

        public static string persistentDataPath => s_Roots.Value.persistentDataPath;

        /// <summary>Settles both roots: the platform's, or the given ones, with which a test keeps its files apart from the user's.</summary>
        public static void init(string? dataPath = null, string? persistentDataPath = null)
        {
            var roots = s_Roots.Value;
            lock (roots.locker)
            {
                roots.dataPath = dataPath ?? PlatformDataPath();
                roots.persistentDataPath = persistentDataPath ?? PlatformStoragePath();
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

        private static string PlatformDataPath() => IO.Path.Combine(AppContext.BaseDirectory, "assets");

        private static string PlatformStoragePath() => IO.Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "ombrix");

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
