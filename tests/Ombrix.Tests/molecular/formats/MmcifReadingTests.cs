/*
 * Feeds short mmCIF and small-molecule CIF texts through Parse.parseString and
 * Structured.structure and compares the complexes that come out. Most results are flattened by
 * Outline into one string, so chain, residue and atom names, numbers and order are checked
 * together. The cases cover text layout, fallbacks for absent columns, crystal coordinates, data
 * blocks, load settings and remarks.
 */
using Ombrix.Molecular.Formats.MMCIF;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Tests;

public class MmcifReadingTests
{
    /// <summary>
    /// The second argument becomes the name of the complex when the text has no data block, as the
    /// case that expects "file" shows.
    /// </summary>
    static List<Data.Complex> Read(string text) => Structured.structure(Parse.parseString(text, "file"));

    /// <summary>
    /// One atom reads chain:residue and number:atom, such as A:ALA1:CA. A leading H on the chain
    /// marks hetero atoms.
    /// </summary>
    static string Outline(Data.Complex complex) => string.Join(" ", Reading.GetAtoms(complex).Select(atom =>
        $"{atom.residue!.chain!.name}:{atom.residue.name}{atom.residue.serial}:{atom.name}"));

    [Fact]
    public void A_crystal_site_stands_where_the_unit_cell_puts_it()
    {
        var atoms = Reading.ListAtoms(TestFiles.Structure("1544173.cif"));
        var oxygen = atoms[^1];                                   // the file's first site; they are counted from the last
        Assert.Equal(("O1", "O", 49), (oxygen.name, oxygen.element.symbol, oxygen.serial));
        Assert.True(Vector3.Distance(new(-0.428f, 5.427f, 11.536f), oxygen.GetSciencePosition()) < 0.001f);
    }

    /// <summary>
    /// Nine columns whose order the rows below must follow. The closing line break lets rows be
    /// appended directly.
    /// </summary>
    const string Columns = "loop_ _atom_site.id _atom_site.type_symbol _atom_site.auth_atom_id _atom_site.auth_comp_id _atom_site.auth_seq_id "
        + "_atom_site.auth_asym_id _atom_site.Cartn_x _atom_site.Cartn_y _atom_site.Cartn_z\n";

    /// <summary>
    /// A quote closes a value only before white space, so 'O5'' gives O5' and the bare O4' keeps
    /// its mark. A line that starts with a semicolon opens or closes a text value. An atom with
    /// unknown coordinates is dropped, and so is a last row that lacks values, while the rows
    /// around them stay.
    /// </summary>
    [Theory]
    [InlineData("1 C CA ALA 1 A 1 2 3\n2 C CB ALA 1 A 1 2 4", "A:ALA1:CA A:ALA1:CB")]
    [InlineData("1\tC\tCA\tALA\t1\tA\t1\t2\t3", "A:ALA1:CA")]                                          // tabs
    [InlineData("1 C CA ALA\n 1 A 1 2 3 2 C CB ALA 1 A 1 2 4", "A:ALA1:CA A:ALA1:CB")]                 // rows that share lines
    [InlineData("1 O 'O5'' DC 1 A 1 2 3\n2 O \"O3'\" DC 1 A 1 2 4\n3 O O4' DC 1 A 1 2 5", "A:DC1:O5' A:DC1:O3' A:DC1:O4'")]
    [InlineData("1 C CA\n;ALA\n; 1 A 1 2 3", "A:ALA1:CA")]
    [InlineData("1 C CA ALA 1 A 1 2 3 # a comment\n# another\n\n2 C CB ALA 1 A 1 2 4", "A:ALA1:CA A:ALA1:CB")]
    [InlineData("1 C CA ALA 1 A ? ? ?\n2 C CB ALA 1 A 1 2 4", "A:ALA1:CB")]                            // no place to stand in
    [InlineData("1 C CA ALA 1 A 1 2 3\n2 C CB ALA 1", "A:ALA1:CA")]                                    // cut short
    public void Atoms_are_read_however_the_file_lays_out_its_values(string rows, string expected) =>
        Assert.Equal(expected, Outline(Read("data_x\n" + Columns + rows)[0]));

    [Fact]
    public void A_long_text_leaves_what_follows_alone()
    {
        // Forty lines of 19 characters make a value of 760. Its last line break puts the closing
        // semicolon at the start of a line, where it must stand to end the text. The remark joins
        // the lines without a break, hence SEQUENCEA.
        string text = string.Concat(Enumerable.Repeat("A LINE OF SEQUENCE\n", 40));
        var complex = Read($"data_x\nloop_\n_entity_poly.entity_id\n_entity_poly.seq\n1\n;{text};\n{Columns}1 C CA ALA 1 A 1 2 3\n")[0];
        Assert.Equal("A:ALA1:CA", Outline(complex));
        Assert.StartsWith("entity_id: 1\nseq: A LINE OF SEQUENCEA LINE", complex.remarks["_entity_poly 1"]);
    }

    [Fact]
    public void Without_the_authors_names_labels_count_and_waters_stay_apart()
    {
        const string labels = "loop_ _atom_site.group_PDB _atom_site.type_symbol _atom_site.label_atom_id _atom_site.label_alt_id _atom_site.label_comp_id "
            + "_atom_site.label_asym_id _atom_site.label_seq_id _atom_site.Cartn_x _atom_site.Cartn_y _atom_site.Cartn_z\n";
        // The waters have no label_seq_id, so they are numbered by counting. Locations A and B of
        // one oxygen share number 1, and the next oxygen, without a location, opens number 2.
        // HETATM puts them in chain HB rather than B.
        var complex = Read("data_x\n" + labels + "ATOM C CA . GLY A 7 1 2 3\nHETATM O O A HOH B . 1 2 4\nHETATM O O B HOH B . 1 2 5\nHETATM O O . HOH B . 1 2 6\n")[0];
        Assert.Equal("A:GLY7:CA HB:HOH1:O HB:HOH1:O HB:HOH2:O", Outline(complex));
    }

    [Fact]
    public void Without_record_types_what_has_no_place_in_the_sequence_is_hetero()
    {
        const string columns = "loop_ _atom_site.type_symbol _atom_site.label_atom_id _atom_site.label_comp_id _atom_site.label_seq_id "
            + "_atom_site.auth_seq_id _atom_site.auth_asym_id _atom_site.Cartn_x _atom_site.Cartn_y _atom_site.Cartn_z\n";
        // With no group_PDB column, the dot in label_seq_id is what makes the water hetero. Its
        // number 900 still comes from auth_seq_id.
        Assert.Equal("A:GLY5:CA HA:HOH900:O", Outline(Read("data_x\n" + columns + "C CA GLY 1 5 A 1 2 3\nO O HOH . 900 A 1 2 4")[0]));
    }

    [Fact]
    public void A_list_with_one_atom_may_be_written_item_by_item()
    {
        // The value NA must be read as text in each place: block name, atom, residue and element.
        // No chain is given, so the atom lands in chain A.
        var complex = Read("data_NA\n_cell.length_a 5\n_atom_site.type_symbol NA\n_atom_site.auth_atom_id NA\n_atom_site.auth_comp_id NA\n_atom_site.auth_seq_id 3\n"
            + "_atom_site.Cartn_x 1\n_atom_site.Cartn_y 2\n_atom_site.Cartn_z 3\n_entry.id NA")[0];
        Assert.Equal("A:NA3:NA", Outline(complex));
        Assert.Equal("Na", Reading.GetAtoms(complex).Single().element.symbol);
    }

    [Theory]
    [InlineData("C12A", "C")]
    [InlineData("Cl1", "Cl")]
    [InlineData("OW1", "O")]
    [InlineData("Fe3+", "Fe")]
    public void A_label_tells_the_element_of_a_small_molecule(string label, string element)
    {
        // Digits in brackets are the uncertainty and are not part of the value: 0.5(2) of an edge
        // of 10(1) is 5, and 0.25 of 10 is 2.5. Angles that are not given act as right angles,
        // otherwise x would shift with y.
        var complex = Read($"data_x\n_cell_length_a 10(1)\n_cell_length_b 10\n_cell_length_c 10\nloop_ _atom_site_label _atom_site_fract_x _atom_site_fract_y _atom_site_fract_z\n{label} 0.5(2) 0.25 0")[0];
        var atom = Reading.GetAtoms(complex).Single();
        Assert.Equal(element, atom.element.symbol);
        Assert.True(Vector3.Distance(new(5, 2.5f, 0), atom.GetSciencePosition()) < 1e-5f);
    }

    [Fact]
    public void Labels_stand_in_for_what_the_authors_leave_open()
    {
        // Row one has both kinds of value and takes the authors' A and 51 over C and 1. Row two
        // has ? and . there, so the labels C and 2 step in. A residue without a name becomes RES,
        // and an unknown charge becomes 0.
        var complex = Read("data_x\nloop_ _atom_site.label_asym_id _atom_site.auth_asym_id _atom_site.label_seq_id _atom_site.auth_seq_id _atom_site.label_atom_id "
            + "_atom_site.Cartn_x _atom_site.Cartn_y _atom_site.Cartn_z _atom_site.pdbx_formal_charge\nC A 1 51 N 1 2 3 1\nC ? 2 . CA 1 2 4 ?")[0];
        Assert.Equal("A:RES51:N C:RES2:CA", Outline(complex));
        Assert.Equal([1, 0], Reading.GetAtoms(complex).Select(atom => atom.formalCharge));
    }

    [Fact]
    public void Groups_of_a_disordered_crystal_are_alternate_locations()
    {
        var complex = Read("data_x\nloop_ _atom_site_label _atom_site_Cartn_x _atom_site_Cartn_y _atom_site_Cartn_z _atom_site_disorder_group\nC1 1 2 3 .\nC2A 2 2 3 1\nC2B 2 2.5 3 2")[0];
        // Sites of a small-molecule file come out last first, so the order is the reverse of the
        // text. A site outside the groups keeps its dot.
        Assert.Equal(["2", "1", "."], Reading.GetAtoms(complex).Select(atom => atom.alts));
    }

    /// <summary>
    /// An item ahead of the first data_ line makes no complex once a block follows, and the stray 2
    /// after data_TWO is skipped. A bare data_ gives an empty name. Text without a block, even
    /// empty text, still gives one complex.
    /// </summary>
    [Theory]
    [InlineData("# nothing before\n_entry.id 1\ndata_one\n_entry.id 1\ndata_TWO 2\ndata_\n", "one|TWO|")]
    [InlineData("_entry.id 1\n", "file")]
    [InlineData("", "file")]
    public void Each_data_block_is_a_complex(string text, string names) =>
        Assert.Equal(names, string.Join("|", Read(text).Select(complex => complex.name)));

    [Fact]
    public void Settings_limit_entries_and_frames()
    {
        using var world = new World();
        using var _ = world.Enter();
        // Model 4 comes before and after model 2, so the frames must follow first appearance and
        // collect both rows of model 4, not sort by number or split.
        const string rows = "loop_ _atom_site.pdbx_PDB_model_num _atom_site.type_symbol _atom_site.Cartn_x _atom_site.Cartn_y _atom_site.Cartn_z\n4 C 1 1 1\n2 C 1 1 1\n4 C 1 1 2\n";
        string Frames() => string.Join("|", Read($"data_a\n{rows}data_b\n{rows}").Select(complex => string.Join(",", complex.molecules.Select(m => m.name))));
        Assert.Equal("Model: 4,Model: 2|Model: 4,Model: 2", Frames());

        // With both settings off, only the first block and its first frame are left. The values
        // are temporary and stay out of the saved session.
        Config.setBool("pdb-mmcif-load-all-entries", false, saveToSession: false, temporary: true);
        Config.setBool("pdb-mmcif-load-all-frames", false, saveToSession: false, temporary: true);
        Assert.Equal("Model: 4", Frames());
    }

    [Fact]
    public void Only_small_categories_become_remarks()
    {
        string Category(string name, int rows) => $"loop_ _{name}.a _{name}.b\n" + string.Concat(Enumerable.Range(1, rows).Select(i => $"{i} 'x y'\n"));
        var remarks = Read("data_x\n_cell.length_a 5.1\n" + Category("small", 20) + Category("large", 21))[0].remarks;
        // 20 rows of small plus one of _cell make 21. The category large, with 21 rows, adds none,
        // so the limit lies between 20 and 21 rows.
        Assert.Equal(21, remarks.Count);
        Assert.Equal("length_a: 5.1\n", remarks["_cell 1"]);
        Assert.Equal("a: 20\nb: x y\n", remarks["_small 20"]);
    }

    [Fact]
    public void A_unit_cell_that_cannot_close_is_an_error()
    {
        const string site = "loop_ _atom_site_label _atom_site_fract_x _atom_site_fract_y _atom_site_fract_z\nC1 0.5 0.5 0.5";
        // The third angle is not given and counts as 90. Then 10 + 90 only just reaches 100, so
        // the three edges lie in one plane and the cell has no volume.
        var error = Assert.Throws<IO.InvalidDataException>(() => Read($"data_x\n_cell_length_a 5\n_cell_angle_alpha 10\n_cell_angle_beta 100\n{site}"));
        Assert.Contains("100", error.Message);
    }
}
