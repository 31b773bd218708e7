namespace Ombrix.Molecular.Formats;

/// <summary>What loading asks of the records of a file, whatever its format.</summary>
public interface IFileContent
{
    int AtomCount { get; }

    /// <summary>The first line that was skipped, and why; null when there was none.</summary>
    string? FirstSkipped { get; }
}
