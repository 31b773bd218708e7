/*
 * Turns a complex into mmCIF text. Every public method ends in SaveContent, which appends to a
 * builder that its caller turns into a file, a string or bytes. SaveContent first collects the
 * chosen atoms into a list, numbering them on the way, and then goes through that list twice with
 * one reused AtomText. The helix and sheet ranges follow after the atom rows. The header names and
 * the values of a row are written in separate places and match by order alone.
 */
using System.Text;

namespace Ombrix.Molecular.Formats.MMCIF;

/// <summary>Writes the atoms of a complex, each frame as a model of its own. Bonds and remarks are not written.</summary>
public static partial class Save
{
    public delegate void SavedCallback(Results results);

    /// <summary>Writes on a worker and calls back on the main thread. The complex must stay as it is until then.</summary>
    public static void ToFileInThread(string path, Data.Complex complex, Options? options = null, SavedCallback? callback = null)
    {
        // The event is pushed only after ToFile has returned, so if writing throws, the callback
        // isn't called.
        var job = Async.runInThread(job => job.pushEvent("MMCIFSaved", ToFile(path, complex, options)));
        job.onEvent("MMCIFSaved", results => callback?.Invoke((Results)results!));
    }

    /// <inheritdoc cref="ToFileInThread"/>
    public static void ToBytesInThread(Data.Complex complex, Action<byte[]>? callback = null, Options? options = null)
    {
        var job = Async.runInThread(job => job.pushEvent("MMCIFSaved", ToData(complex, options)));
        job.onEvent("MMCIFSaved", bytes => callback?.Invoke((byte[])bytes!));
    }

    public static Results ToFile(string path, Data.Complex complex, Options? options = null)
    {
        var text = new StringBuilder();
        var results = SaveContent(text, complex, options);
        // The text is complete before the file is touched, so a failure while building it leaves
        // an existing file as it was.
        File.writeFileOverride(path, text.ToString());
        return results;
    }

    public static string ToString(Data.Complex complex, Options? options = null)
    {
        var text = new StringBuilder();
        SaveContent(text, complex, options);
        return text.ToString();
    }

    /// <summary>The text in ASCII; other characters become "?".</summary>
    public static byte[] ToData(Data.Complex complex, Options? options = null) => Encoding.ASCII.GetBytes(ToString(complex, options));

    public static Results SaveContent(StringBuilder builder, Data.Complex complex, Options? options = null)
    {
        var selection = new SaveSelection(complex, options ?? new());
        var results = new Results();
        // The sequence is lazy; storing it here gives both passes and the caller the same serials
        // and positions.
        results.savedAtoms.AddRange(AtomsToSave(selection));

        // Columns are as wide as their longest text, so the rows are made twice: to measure and to write.
        var row = new AtomText(selection);
        Span<int> widths = stackalloc int[AtomText.Columns.Length];
        foreach (var saved in results.savedAtoms)
        {
            row.Set(saved);
            // With ids 7 and 1234 the column becomes 4 wide, and AppendTo puts 4 blanks after the
            // 7 and 1 after the 1234.
            row.Widen(widths);
        }

        AppendHeader(builder, complex);
        foreach (var saved in results.savedAtoms)
        {
            row.Set(saved);
            row.AppendTo(builder, widths);
        }
        builder.AppendLine("#");
        // The ranges carry no model number, so they are written once, from the first molecule.
        // Without any molecule there are none.
        if (selection.Molecules().FirstOrDefault() is { } first) AppendSecondaryStructures(builder, selection.Chains(first));
        return results;
    }

    static void AppendHeader(StringBuilder builder, Data.Complex complex)
    {
        builder.AppendLine("data_" + BlockName(complex.name)).AppendLine("#").AppendLine("loop_");
        // The order must be that of the Add calls in AtomText.Set.
        foreach (string column in AtomText.Columns) builder.AppendLine("_atom_site." + column);
    }

    static void AppendSecondaryStructures(StringBuilder builder, IEnumerable<Data.Chain> chains)
    {
        // A lookup gives an empty sequence for a missing key, so either kind may be absent.
        // Whatever isn't a helix goes to the sheets.
        var structures = chains.SelectMany(SecondaryStructures.In).ToLookup(structure => structure.kind == Data.Residue.SecondaryStructure.Helix);
        AppendRanges(builder, "_struct_conf", "conf_type_id", "HELX_P", structures[true]);
        AppendRanges(builder, "_struct_sheet_range", "sheet_id", "S", structures[false]);
    }

    static void AppendRanges(StringBuilder builder, string category, string typeColumn, string type,
        IEnumerable<(Data.Residue.SecondaryStructure, Data.Residue first, Data.Residue last)> ranges)
    {
        // A loop must not stand without values, so an empty list writes nothing, not even the
        // names.
        if (!ranges.Any()) return;
        builder.AppendLine("loop_").AppendLine($"{category}.{typeColumn}").AppendLine($"{category}.id");
        foreach (string end in new[] { "beg", "end" })
            foreach (string column in new[] { "auth_asym_id", "label_comp_id", "auth_seq_id" }) builder.AppendLine($"{category}.{end}_{column}");

        // Eight values in the order of the names above: a helix from ALA 5 to GLY 12 in chain A
        // becomes "HELX_P 1 A ALA 5 A GLY 12".
        foreach (var (i, (_, first, last)) in ranges.Index())
        {
            builder.Append($"{type} {i + 1}");
            foreach (var residue in new[] { first, last })
            {
                CifValue.Append(builder.Append(' '), SaveSelection.NameInFile(residue.chain!));
                CifValue.Append(builder.Append(' '), residue.name);
                builder.Append(' ').Append(residue.serial);
            }
            builder.AppendLine();
        }
        builder.AppendLine("#");
    }

    // A block name is one word of visible ASCII characters.
    static string BlockName(string name) =>
        name == "" ? "unnamed" : string.Concat(name.Select(c => c is > ' ' and <= '~' ? c : '_'));

    /// <summary>
    /// Ids run on through the models: with two frames of 100 atoms, the second has ids 101 to 200
    /// and model number 2.
    /// </summary>
    static IEnumerable<Results.SavedAtom> AtomsToSave(SaveSelection selection)
    {
        int id = 0, model = 0;
        foreach (var molecule in selection.Molecules())
        {
            // Counted before the atoms are looked at, so a molecule that yields none still uses up
            // a number.
            model++;
            foreach (var chain in selection.Chains(molecule))
                foreach (var residue in selection.Residues(chain))
                    foreach (var atom in selection.Atoms(residue))
                        yield return new(++id, atom, atom.GetSciencePosition(), model);
        }
    }
}
