using System.Collections.Frozen;
using Scenic;

namespace Ombrix.Molecular.Database;

// What colour schemes, ribbons and menus ask of kinds of residue.
public sealed partial record ResidueData
{
    /// <summary>A class of the yellow, red, blue scheme: hydrocarbon, negative, positive, and grey for the rest.</summary>
    public enum EYRB { Y, R, B, G }

    public static readonly Color32 s_CoilColor = new(20, 255, 20);
    public static readonly Color32 s_SheetColor = new(240, 240, 0);
    public static readonly Color32 s_HelixColor = new(255, 20, 20);

    /// <summary>The codes that count as amino acids, in the order in which menus list them.</summary>
    public static readonly IReadOnlyList<string> AminoAcidNames =
    [
        "ALA", "ARG", "ASN", "ASP", "CYS", "GLU", "GLN", "GLY", "HIS", "ILE", "LYS", "LEU",
        "MET", "PHE", "PRO", "THR", "TRP", "TYR", "SER", "VAL", "HSE", "HSD", "HSP",
    ];

    public static readonly IReadOnlyList<string> DNANucleoAcidNames = ["A", "C", "G", "T", "DA", "DC", "DG", "DT"];

    public static readonly IReadOnlyList<string> RNANucleoAcidNames =
        ["U", " +U", "I", "1MA", "5MC", "OMC", "1MG", "2MG", "M2G", "7MG", "OMG", " YG", "H2U", "5MU", "PSU"];

    /// <summary>How many rotamers there are to choose from.</summary>
    public static readonly FrozenDictionary<string, int> KnownRotamerCount = new Dictionary<string, int>
    {
        ["ALA"] = 1, ["VAL"] = 3, ["LEU"] = 4, ["GLY"] = 1, ["ILE"] = 5, ["MET"] = 13, ["TRP"] = 7, ["CYS"] = 3,
        ["PHE"] = 4, ["TYR"] = 4, ["ASN"] = 7, ["GLN"] = 5, ["SER"] = 3, ["THR"] = 3, ["ASP"] = 5, ["PRO"] = 2,
        ["GLU"] = 7, ["ARG"] = 28, ["LYS"] = 19, ["HIS"] = 8, ["HSE"] = 8, ["HSP"] = 8, ["HSD"] = 8,
    }.ToFrozenDictionary();

    /// <summary>From strong red for the most hydrophobic residue to near white.</summary>
    public static readonly FrozenDictionary<string, Color32> PymolHydrophobicity = new Dictionary<string, Color32>
    {
        ["ILE"] = Ramp(254, 16), ["PHE"] = Ramp(254, 28), ["VAL"] = Ramp(253, 40), ["LEU"] = Ramp(253, 53), ["TRP"] = Ramp(253, 65),
        ["MET"] = Ramp(252, 77), ["ALA"] = Ramp(252, 89), ["GLY"] = Ramp(251, 100), ["CYS"] = Ramp(251, 113), ["TYR"] = Ramp(251, 125),
        ["PRO"] = Ramp(250, 137), ["THR"] = Ramp(250, 149), ["SER"] = Ramp(250, 162), ["HIS"] = Ramp(249, 174), ["GLU"] = Ramp(249, 186),
        ["ASN"] = Ramp(248, 198), ["GLN"] = Ramp(248, 210), ["ASP"] = Ramp(248, 223), ["LYS"] = Ramp(229, 235), ["ARG"] = Ramp(229, 247),
    }.ToFrozenDictionary();

    /// <summary>Classes by atom name, for the atoms that every amino acid has.</summary>
    public static readonly FrozenDictionary<string, EYRB> YRBHydrophobicityAtom = Classes(Y: "CB", G: "N C CA O");

    /// <summary>Classes by residue code and atom name, for side chains.</summary>
    public static readonly FrozenDictionary<string, FrozenDictionary<string, EYRB>> YRBHydrophobicityResidue = new Dictionary<string, FrozenDictionary<string, EYRB>>
    {
        ["ARG"] = Classes(Y: "CG", B: "NE NH2 NH1", G: "CD CZ"),
        ["ASN"] = Classes(G: "CG OD1 ND2"),
        ["ASP"] = Classes(R: "OD2 OD1", G: "CG"),
        ["CYS"] = Classes(G: "SG"),
        ["GLN"] = Classes(Y: "CG", G: "CD OE1 NE2"),
        ["GLU"] = Classes(Y: "CG", R: "OE1 OE2", G: "CD"),
        ["HIS"] = Classes(G: "CG CD2 ND1 NE2 CE1"),
        ["ILE"] = Classes(Y: "CG1 CG2 CD1"),
        ["LEU"] = Classes(Y: "CG CD1 CD2"),
        ["LYS"] = Classes(Y: "CG CD", B: "NZ", G: "CE"),
        ["MET"] = Classes(Y: "CG CE SD"),
        ["PHE"] = Classes(Y: "CG CD1 CE1 CZ CE2 CD2"),
        ["PRO"] = Classes(Y: "CG", G: "CD"),
        ["SER"] = Classes(G: "CB OG"),
        ["THR"] = Classes(Y: "CG2", G: "OG1"),
        ["TRP"] = Classes(Y: "CG CD2 CZ2 CH2 CZ3 CE3", G: "CD1 NE1 CE2"),
        ["TYR"] = Classes(Y: "CG CE1 CD1 CE2 CD2", G: "CZ OH"),
        ["VAL"] = Classes(Y: "CG1 CG2"),
    }.ToFrozenDictionary();

    static Color32 Ramp(byte red, byte greenAndBlue) => new(red, greenAndBlue, greenAndBlue);

    static FrozenDictionary<string, EYRB> Classes(string Y = "", string R = "", string B = "", string G = "")
    {
        var classes = new Dictionary<string, EYRB>();
        foreach (var (names, value) in new[] { (Y, EYRB.Y), (R, EYRB.R), (B, EYRB.B), (G, EYRB.G) })
            foreach (string name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                classes[name] = value;
        return classes.ToFrozenDictionary();
    }
}
