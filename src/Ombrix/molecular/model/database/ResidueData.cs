using Scenic;

namespace Ombrix.Molecular.Database;

/// <summary>What is known of a kind of residue. A blank record stands for an unknown one.</summary>
public sealed class ResidueData
{
    public enum ResidueType { Unknown, Amino, DNANucleo, RNANucleo }

    public bool known;
    public Color32 color = new(0, 0, 0, 0);
    public string name = "Unknown residue";
    public string oneLetterName = "#";
    public string threeLettersName = "UNK";
    public ResidueType residueType;
}
