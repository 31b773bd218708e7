namespace Ombrix.Core;

/// <summary>Files by path. Failures are logged and come back as false, null or nothing.</summary>
public static partial class File
{
    /// <summary>Creates the folder and its parents unless they exist.</summary>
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
}
