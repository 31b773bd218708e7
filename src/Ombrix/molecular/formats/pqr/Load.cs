/*
 * Loads a PQR path by handing StructureLoading the two stages: parsing into Content, then building
 * the complex.
 */
namespace Ombrix.Molecular.Formats.PQR;

public static class Load
{
    /// <inheritdoc cref="StructureReader"/>
    public static bool FromFile(string? name, string path, out Data.Complex? result, out Exception? ex, LoadProgress? progress) =>
        StructureLoading.Run(name, path, Parse.ParseFile, Structured.Structure, out result, out ex, progress);
}
