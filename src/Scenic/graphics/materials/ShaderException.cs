namespace Scenic;

/// <summary>A shader that is missing or wrong, with the file and line where the compiler stumbled.</summary>
public sealed class ShaderException(string message) : Exception(message);
