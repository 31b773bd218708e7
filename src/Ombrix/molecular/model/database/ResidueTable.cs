using System.Collections.Frozen;

namespace Ombrix.Molecular.Database;

/// <summary>The known kinds of residue, read on first use. Names and codes are found in any letter case.</summary>
public static class ResidueTable
{
    public static readonly FrozenDictionary<string, ResidueData> residuesByName;
    public static readonly FrozenDictionary<string, ResidueData> residuesByThreeLetterCode;

    static ResidueTable()
    {
        var records = PackagedTable.Read("ResidueTable")
            .Select(row => new ResidueData(row.Text(0), row.Text(1), row.Text(2), row.Color(3)))
            .ToList();
        residuesByName = records.ToFrozenDictionary(record => record.name, StringComparer.OrdinalIgnoreCase);
        residuesByThreeLetterCode = records.ToFrozenDictionary(record => record.threeLettersName, StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>The kind of residue with this full name; a blank record when there is none.</summary>
    public static ResidueData getByName(string name) => residuesByName.GetValueOrDefault(name, ResidueData.Unknown);

    /// <summary>The kind of residue with this code, such as "ALA" or "DG"; a blank record when there is none.</summary>
    public static ResidueData getByCode(string code) => residuesByThreeLetterCode.GetValueOrDefault(code, ResidueData.Unknown);
}
