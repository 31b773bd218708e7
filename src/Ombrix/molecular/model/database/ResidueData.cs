using Scenic;

namespace Ombrix.Molecular.Database;

/// <summary>
/// What is known of a kind of residue. Residues of one kind share their record, so it never changes.
/// A blank record stands for an unknown kind.
/// </summary>
public sealed partial record ResidueData
{
    public enum ResidueType { Unknown, Amino, DNANucleo, RNANucleo }

    public static readonly ResidueData Unknown = new();

    /// <summary>Whether the record comes from the residue table.</summary>
    public bool known { get; init; }
    public Color32 color { get; init; } = new(0, 0, 0, 0);
    public string name { get; init; } = "Unknown residue";
    public string oneLetterName { get; init; } = "#";
    public string threeLettersName { get; init; } = "UNK";
    public ResidueType residueType { get; init; }

    public ResidueData() { }

    /// <summary>A known kind. Its code tells whether it is an amino acid or a nucleotide; nucleotides are lettered by their base.</summary>
    public ResidueData(string name, string oneLetterName, string threeLettersName, Color32 color)
    {
        known = true;
        (this.name, this.oneLetterName, this.threeLettersName, this.color) = (name, oneLetterName, threeLettersName, color);

        if (AminoAcidNames.Contains(threeLettersName)) residueType = ResidueType.Amino;
        else if (DNANucleoAcidNames.Contains(threeLettersName)) (residueType, this.oneLetterName) = (ResidueType.DNANucleo, threeLettersName[^1] + "'");
        else if (RNANucleoAcidNames.Contains(threeLettersName)) (residueType, this.oneLetterName) = (ResidueType.RNANucleo, threeLettersName[^1..]);
    }
}
