namespace Ombrix.Molecular.Structure.Extension;

/// <summary>What a complex is called. Complexes of one base name differ by a number, and pieces cut from one by letters.</summary>
/// <param name="indexTag">0 for none.</param>
/// <param name="splitTag">Empty for none.</param>
public readonly record struct ComplexName(string baseName, int indexTag = 0, string splitTag = "");
