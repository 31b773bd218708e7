namespace Ombrix.Core;

/// <summary>Which build this is.</summary>
public static class Version
{
    /// <summary>For people: version, time of the build and channel.</summary>
    public static string GetVersion() => "1.19.1-2020-11-05_09-27-59_Release";

    /// <summary>For rooms, which only clients of the same version and channel can share.</summary>
    public static string GetEnv() => "1.19-Release";
}
