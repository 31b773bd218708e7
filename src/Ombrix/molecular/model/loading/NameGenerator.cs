namespace Ombrix.Molecular.Structure.Extension;

/// <summary>Composes the names of complexes and finds the tags that are still free among those in the workspace.</summary>
public static class NameGenerator
{
    /// <summary>"1ABC", "1ABC {2}", "1ABC {b}" or "1ABC {2-b}".</summary>
    public static string CompileFullComplexName(string baseName, int index, string? splitTag) => (index >= 1, !string.IsNullOrEmpty(splitTag)) switch
    {
        (true, true) => $"{baseName} {{{index}-{splitTag}}}",
        (true, false) => $"{baseName} {{{index}}}",
        (false, true) => $"{baseName} {{{splitTag}}}",
        _ => baseName,
    };

    /// <summary>The index tag of a complex that takes a new name.</summary>
    /// <param name="others">The workspace without the complex itself.</param>
    public static int UpdateIndexTag(ComplexName complex, string newName, IEnumerable<ComplexName> others) =>
        1 + others.Where(other => other.baseName == newName && other.splitTag == complex.splitTag).Select(other => other.indexTag).DefaultIfEmpty(-1).Max();

    /// <summary>The index tag of a complex that joins the workspace.</summary>
    /// <param name="isLoading">Whether something of its name is being loaded.</param>
    /// <param name="newComplexes">Others that join with it.</param>
    public static int GenerateIndexTag(ComplexName complex, IEnumerable<ComplexName> workspace, bool isLoading, IEnumerable<ComplexName>? newComplexes = null)
    {
        var namesakes = workspace.Where(other => other.baseName == complex.baseName && other.splitTag == complex.splitTag).ToList();
        if (namesakes.Count == 0 && !isLoading) return 0;
        var joining = (newComplexes ?? []).Where(other => other.baseName == complex.baseName);
        return 1 + namesakes.Concat(joining).Select(other => other.indexTag).DefaultIfEmpty(-1).Max();
    }

    /// <summary>The split tag of a piece that is cut from a complex.</summary>
    /// <param name="others">The workspace, and the other new pieces.</param>
    public static string GenerateSplitTag(ComplexName complex, IEnumerable<ComplexName> others) =>
        IncrementSplitTag(others.Where(other => other.baseName == complex.baseName && other.indexTag == complex.indexTag)
            .Select(other => other.splitTag).Aggregate("", ReturnMaximumSplitTag));

    /// <summary>The later of two tags in the order a, b ... z, za, zb ... zz, zza.</summary>
    public static string ReturnMaximumSplitTag(string currMax, string contender)
    {
        if (contender.Length != currMax.Length) return contender.Length > currMax.Length ? contender : currMax;
        return contender.Length > 0 && contender[^1] > currMax[^1] ? contender : currMax;
    }

    public static string IncrementSplitTag(string splitTag) =>
        splitTag is "" or [.., 'z'] ? splitTag + 'a' : splitTag[..^1] + (char)(splitTag[^1] + 1);
}
