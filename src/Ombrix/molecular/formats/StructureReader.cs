namespace Ombrix.Molecular.Formats;

/// <summary>
/// What the file entry of every structure format keeps to. It runs on the caller's thread and keeps nothing between
/// calls. It returns true with a result, or false with an error that says what failed; it doesn't throw for a bad file.
/// </summary>
/// <param name="name">The name to give the complex; null keeps the one that the file gives.</param>
/// <param name="ex">Null on success. Its message is for the user: "Parsing failed" or "Structuring failed", and why.</param>
public delegate bool StructureReader(string? name, string path, out Data.Complex? result, out Exception? ex, LoadProgress? progress);
