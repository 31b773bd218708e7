/*
 * Checks the lookup tables for elements, residues and atom types against values written out here.
 * Each table is asked by key, and the tests hold it to three rules: letter case doesn't matter,
 * two keys of one entry lead to the same object, and an unknown key gives a blank entry instead of
 * null or an exception. The tests share no state, so they can run in any order.
 */
using Ombrix.Molecular.Database;
using Scenic;

namespace Ombrix.Tests;

public class ReferenceTableTests
{
    [Fact]
    public void Every_element_up_to_118_has_its_place_and_a_size_to_draw()
    {
        // Index 0 is taken by the placeholder "Xx", so 118 elements make 119 entries and the list
        // index equals the atomic number.
        Assert.Equal(119, ElementTable.elementsByIndex.Count);
        for (int number = 0; number < 119; number++)
        {
            var element = ElementTable.get(number);
            Assert.True(element.known);
            Assert.Equal(number, element.atomicNumber);
            // Same, not Equal: the index and the symbol must lead to one object, even with the
            // symbol in capitals.
            Assert.Same(element, ElementTable.get(element.symbol.ToUpperInvariant()));
            // The radii are in picometres, as carbon's 170 below shows; a value entered in
            // ångströms (1.7) would fall out of the range.
            Assert.InRange(element.vanDerWaalsRadius, 100, 350);
            Assert.NotEqual(new Color32(0, 0, 0), element.cpkColor);
        }
    }

    [Theory]
    [InlineData("Xx", 0, 0, 0)]
    [InlineData("D", 1, 1, 2.014f)]
    [InlineData("h", 1, 1, 1.008f)]
    [InlineData("C", 6, 4, 12.011f)]
    [InlineData("N", 7, 3, 14.007f)]
    [InlineData("CL", 17, 1, 35.45f)]
    [InlineData("zn", 30, 2, 65.38f)]
    [InlineData("Ar", 18, 0, 39.948f)]
    public void An_element_is_found_in_any_letter_case(string symbol, int number, int valence, float mass)
    {
        var element = ElementTable.get(symbol);
        Assert.Equal((number, valence), (element.atomicNumber, element.valence));
        Assert.Equal(mass, element.mass, 0.001f);
    }

    [Fact]
    public void Carbon_reads_its_line()
    {
        var carbon = ElementTable.get(6);
        Assert.Equal("Carbon", carbon.name);
        Assert.Equal((76f, 170f, 75f), (carbon.covalentRadius, carbon.vanDerWaalsRadius, carbon.idatmCovalentRadius));
        Assert.Equal(new Color32(102, 102, 102), carbon.openBabelColor);
        Assert.Equal(new Color32(0x90, 0x90, 0x90), carbon.cpkColor);
        Assert.Equal("2.55", carbon.paulingElectronegativity);
    }

    [Fact]
    public void What_the_tables_do_not_hold_is_blank()
    {
        // The blank is compared by value with a fresh instance, so a field that gets another
        // default must get it in both places.
        Assert.Equal(new ElementData(), ElementTable.get("Zz"));
        Assert.Equal(new ElementData(), ElementTable.get(-1));
        Assert.Equal(new ElementData(), ElementTable.get(119));
        Assert.Equal(new ResidueData(), ResidueTable.getByCode("QQQ"));
        Assert.Equal(new ResidueData(), ResidueTable.getByName("Kryptonite"));
        Assert.Same(IDATMData.Unknown, IDATMTypeTable.Get("Qq"));
    }

    [Theory]
    [InlineData("ala", "A", ResidueData.ResidueType.Amino)]
    [InlineData("HSE", "H", ResidueData.ResidueType.Amino)]
    [InlineData("MSE", "M", ResidueData.ResidueType.Unknown)]
    [InlineData("DG", "G'", ResidueData.ResidueType.DNANucleo)]
    [InlineData("U", "U", ResidueData.ResidueType.RNANucleo)]
    [InlineData("PSU", "U", ResidueData.ResidueType.RNANucleo)]
    [InlineData("1MA", "A", ResidueData.ResidueType.RNANucleo)]
    [InlineData("HOH", "O", ResidueData.ResidueType.Unknown)]
    public void A_residue_code_tells_letter_and_kind(string code, string letter, ResidueData.ResidueType type)
    {
        var residue = ResidueTable.getByCode(code);
        Assert.True(residue.known);
        Assert.Equal((letter, type), (residue.oneLetterName, residue.residueType));
        Assert.Equal(255, residue.color.A);
        // The full name must lead back to the same object, so these residues can't share a name
        // with another entry.
        Assert.Same(residue, ResidueTable.getByName(residue.name));
    }

    [Fact]
    public void Every_amino_acid_and_nucleotide_code_is_known()
    {
        // Two old codes begin with a blank, which readers cut off.
        string[] codes = [.. ResidueData.AminoAcidNames, .. ResidueData.DNANucleoAcidNames, .. ResidueData.RNANucleoAcidNames.Where(code => code[0] != ' ')];
        // The code is passed as the message too, so a failure names the missing one.
        Assert.All(codes, code => Assert.True(ResidueTable.getByCode(code).known, code));
    }

    [Theory]
    [InlineData("npl", IDATMData.EGeometry.Planar, 3)]
    [InlineData("O2", IDATMData.EGeometry.Planar, 1)]
    [InlineData("C1", IDATMData.EGeometry.Linear, 2)]
    [InlineData("N3+", IDATMData.EGeometry.Tetrahedral, 4)]
    [InlineData("HC", IDATMData.EGeometry.Single, 1)]
    public void An_atom_type_tells_geometry_and_bonds(string name, IDATMData.EGeometry geometry, int bonds)
    {
        var type = IDATMTypeTable.Get(name);
        Assert.Equal((geometry, bonds), (type.Geometry, type.BondCount));

        var atom = new Data.Atom("C");
        // The element alone gives no atom type; the lookup finds one after a name is stored under
        // "IDATM".
        Assert.Same(IDATMData.Unknown, IDATMTypeTable.Get(atom));
        atom.SetAtomType("IDATM", name);
        Assert.Same(type, IDATMTypeTable.Get(atom));
    }
}
