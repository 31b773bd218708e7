/*
 * Loads a PDB file by giving StructureLoading.Run its two steps: Parse.parseFile, then
 * Structured.Structure.
 */
namespace Ombrix.Molecular.Formats.PDB;

public static class Load
{
    /// <inheritdoc cref="StructureReader"/>
    public static bool fromFile(string? name, string path, out Data.Complex? result, out Exception? ex, LoadProgress? progress) =>
        StructureLoading.Run(name, path, Parse.parseFile, Structured.Structure, out result, out ex, progress);
}
