using Ombrix.Molecular.PatternMatching;

namespace Ombrix.Molecular.Computations;

/// <summary>
/// The patterns by which bond perception knows functional groups and the electrons of aromatic rings, in the notation
/// of <see cref="PatternText"/>. Their order matters: the first that fits decides.
/// </summary>
public static class FunctionalGroups
{
    /// <summary>Groups whose bond orders are known.</summary>
    public static readonly Pattern[] BondingFunctionalGroupPatterns =
    [
        PatternText.Read("O{terminal}=C(-N{2H})(-*)"),              // primary amide
        PatternText.Read("O{terminal}=C(-*)(-O-H)"),                // carboxylic acid
        PatternText.Read("O{terminal}=C(-*)(-O)"),                  // acid without its hydrogen, carboxylate, ester
        PatternText.Read("O{terminal}=C(-*)(-S)"),                  // thioester
        PatternText.Read("O{terminal}=C(-*)(-N)"),                  // amide, the peptide bond among them
        PatternText.Read("S{terminal}=C(-*)(-S)"),                  // dithioester
        PatternText.Read("S{terminal}=C(-*)(-N)"),                  // thioamide
        PatternText.Read("N(-H)(-*)(-C(=N)(-N(-H)(-*)))"),          // substituted guanidine
        PatternText.Read("N(-H)(=C(-N(-H)(-H))(-*))"),              // amidine
        PatternText.Read("O{terminal}=P(-*)(-*)(-*)"),              // phosphate, phosphonate
        PatternText.Read("O{terminal}=S(=O{terminal})(-*)(-*)"),    // sulfone, sulfonamide, sulfate
        PatternText.Read("O{terminal}=S(-*)(-*)"),                  // sulfoxide
        PatternText.Read("N(=O{terminal})(=O{terminal})(-*)"),      // nitro group
        PatternText.Read("Se(=O{terminal})(-O-H)(-*)"),             // seleninic acid
        PatternText.Read("N{terminal}-C(-N{terminal})(=N-*)"),      // guanidinium without hydrogens, as in arginine
        PatternText.Read("O{terminal}=C(-O{1H})(-*)"),              // carboxylic acid whose hydrogen may be left out
    ];

    /// <summary>How many π electrons an atom gives to an aromatic ring, and whether that depends on its surroundings.</summary>
    public static readonly (Pattern pattern, int electrons, bool ambiguous)[] AromaticRingsHuckelContributors =
    [
        (PatternText.Read("C(=O{terminal})(-*)(-*)"), 0, true),
        (PatternText.Read("C(-O{terminal})(=*)(-*)"), 1, true),
        (PatternText.Read("N(=*)(-*)"), 1, true),
        (PatternText.Read("C(-*)(-*)(-*)"), 1, false),
        (PatternText.Read("C(=*)(-*)(-*)"), 1, false),
        (PatternText.Read("C(-*)(-*)"), 1, false),
        (PatternText.Read("C(=*)(-*)"), 1, false),
        (PatternText.Read("N(=O)(-*)(-*)"), 1, false),
        (PatternText.Read("N(=*)(=*)(-*)"), 1, false),
        (PatternText.Read("N(-*)(-*)(-*)"), 2, false),
        (PatternText.Read("O(-*)(-*)"), 2, false),
        (PatternText.Read("S(-*)(-*)"), 2, false),
        (PatternText.Read("Se(-*)(-*)"), 2, false),
    ];
}
