namespace Ombrix.Core;

/// <summary>The licence notices of the open-source packages in this build, which go into every run's log.</summary>
public static class Packages
{
    private const string Channel = "License";

    public enum ELicenses { MIT, BSD3, Apache2, Zlib, MsPL }

    /// <param name="name">The packages as their gallery names them, or what their names begin with.</param>
    /// <param name="licensePath">The text with the notice.</param>
    public readonly record struct Package(string name, ELicenses[] licenses, string licensePath);

    public static readonly Package[] s_CorePackages =
    [
        new("ppy.SDL3-CS", [ELicenses.MIT, ELicenses.Zlib], "licenses/SDL3"),
        new("Silk.NET", [ELicenses.MIT], "licenses/Silk.NET"),
        new("SkiaSharp", [ELicenses.MIT, ELicenses.BSD3], "licenses/SkiaSharp"),
        new("HarfBuzzSharp", [ELicenses.MIT], "licenses/HarfBuzzSharp"),
        new("Svg.Skia, Svg.Model, Svg.SceneGraph, Svg.Animation, ShimSkiaSharp", [ELicenses.MIT], "licenses/Svg.Skia"),
        new("Svg.Custom", [ELicenses.MsPL], "licenses/Svg.Custom"),
        new("ExCSS", [ELicenses.MIT], "licenses/ExCSS"),
        new("Jitter2", [ELicenses.MIT, ELicenses.Zlib], "licenses/Jitter2"),
        new("SharpCompress", [ELicenses.MIT], "licenses/SharpCompress"),
        new("K4os.Compression.LZ4", [ELicenses.MIT], "licenses/K4os.Compression.LZ4"),
        new("Microsoft.Extensions.DependencyModel, Microsoft.DotNet.PlatformAbstractions", [ELicenses.MIT], "licenses/Microsoft.Extensions.DependencyModel"),
    ];

    /// <summary>What only the menu editor uses: nothing, so far.</summary>
    public static readonly Package[] s_MenuwrightPackages = [];

    public static void LogCoreLicenses()
    {
        Logs.debugOnChannel(Channel, "Ombrix uses the following packages.");
        LogPackages(s_CorePackages);
    }

    public static void LogMenuwrightLicenses()
    {
        Logs.debugOnChannel(Channel, "Quendrel uses the following packages.");
        LogPackages(s_MenuwrightPackages);
    }

    public static void LogPackages(IEnumerable<Package> packages)
    {
        foreach (var (name, _, licensePath) in packages)
        {
            if (Resource.text(licensePath) is { } notice) Logs.debugOnChannel(Channel, $"{name} which is distributed under the following license:\n{notice}");
            else Logs.errorOnChannel(Channel, $"{name} could not be found at location:\n{licensePath}");
        }
    }
}
