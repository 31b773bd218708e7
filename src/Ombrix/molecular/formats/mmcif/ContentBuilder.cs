using static Ombrix.Molecular.Structure.Data.Residue;

namespace Ombrix.Molecular.Formats.MMCIF;

/// <summary>Finds in the items and rows of one data block what structures need, and keeps the rest as remarks.</summary>
sealed class ContentBuilder(string blockName)
{
    /// <summary>People read the small categories. One with more values is data, and no remark shows it.</summary>
    const int MostRemarkValues = 40;

    readonly Content _content = new() { complex = blockName };
    readonly HashSet<string> _dataCategories = [];
    readonly List<string> _itemNames = [], _itemValues = [];
    Content.UnitCell? _cell;

    public List<Content.Atom> Atoms => _content.atoms;

    /// <summary>"_cell.length_a" is the item "length_a" of "_cell". Names without a point all belong to one category.</summary>
    public static (string category, string key) Split(string name)
    {
        int point = name.LastIndexOf('.');
        return point < 0 ? ("Misc", name) : (name[..point], name[(point + 1)..]);
    }

    /// <summary>Adds an item that has a single value.</summary>
    public void AddItem(string name, string value)
    {
        var (category, key) = Split(name);
        if (_itemNames is [var first, ..] && category != Split(first).category) EndItems();
        _itemNames.Add(name);
        _itemValues.Add(value);
        AddRemark(category, new() { [key] = value });
        if (name.StartsWith("_cell", StringComparison.OrdinalIgnoreCase)) ReadCell(name, value);
    }

    /// <summary>Whether further rows of the category would be kept.</summary>
    public bool Needs(string category) => !_dataCategories.Contains(category) || IsSecondaryStructure(category);

    public void AddRow(string category, Dictionary<string, string> row)
    {
        AddRemark(category, row);
        if (IsSecondaryStructure(category)) ReadSecondaryStructure(category, row);
    }

    public Content Finish()
    {
        EndItems();
        if (_content.atoms is not [{ fract: true }, ..]) return _content;
        _content.cell = _cell;
        if (_cell == null)
            Logs.warningOnChannel(Parser.Channel, $"The coordinates of {blockName} are fractions of a unit cell that the file doesn't give");
        return _content;
    }

    // The items of one category make up a row: a list with a single atom or helix is written so.
    void EndItems()
    {
        if (_itemNames.Count == 0) return;
        string category = Split(_itemNames[0]).category;
        if (AtomColumns.Of(_itemNames) is { } columns)
        {
            var atom = columns.NewAtom();
            for (int i = 0; i < _itemNames.Count; i++) columns.Read(ref atom, i, _itemValues[i], _itemValues[i] is "?" or ".");
            if (columns.Complete(ref atom)) _content.atoms.Add(atom);
        }
        else if (IsSecondaryStructure(category))
        {
            var row = new Dictionary<string, string>();
            for (int i = 0; i < _itemNames.Count; i++) row[Split(_itemNames[i]).key] = _itemValues[i];
            ReadSecondaryStructure(category, row);
        }
        _itemNames.Clear();
        _itemValues.Clear();
    }

    void AddRemark(string category, Dictionary<string, string> row)
    {
        if (_dataCategories.Contains(category)) return;
        if (!_content.remarks.TryGetValue(category, out var rows)) _content.remarks[category] = rows = [];
        rows.Add(row);
        if (rows.Count * rows[0].Count <= MostRemarkValues) return;
        _dataCategories.Add(category);
        _content.remarks.Remove(category);
    }

    static bool IsSecondaryStructure(string category) => category is "_struct_conf" or "_struct_sheet_range";

    void ReadSecondaryStructure(string category, Dictionary<string, string> row)
    {
        // Helices have types such as HELX_P; turns, bends and the stretched helices of polyproline stand beside them.
        string type = row.GetValueOrDefault("conf_type_id", "");
        bool isHelix = type.StartsWith("HELX") && !type.Contains("_PP_");
        if (category == "_struct_conf" && !isHelix && !type.StartsWith("STRN")) return;

        _content.secondaryStructures.Add(isHelix ? SecondaryStructure.Helix : SecondaryStructure.Sheet,
            End("beg", "asym_id"), End("beg", "seq_id").FastParseInt(), End("end", "asym_id"), End("end", "seq_id").FastParseInt());

        string End(string end, string item) =>
            row.GetValueOrDefault($"{end}_auth_{item}") is not (null or "?" or ".") and var author ? author : row.GetValueOrDefault($"{end}_label_{item}", "");
    }

    void ReadCell(string name, string value)
    {
        float number = value.FastParseFloat();
        switch (name.ToLowerInvariant().Replace("_cell_", "_cell."))
        {
            case "_cell.length_a": (_cell ??= new()).length_a = number; break;
            case "_cell.length_b": (_cell ??= new()).length_b = number; break;
            case "_cell.length_c": (_cell ??= new()).length_c = number; break;
            case "_cell.angle_alpha": (_cell ??= new()).angle_alpha = number; break;
            case "_cell.angle_beta": (_cell ??= new()).angle_beta = number; break;
            case "_cell.angle_gamma": (_cell ??= new()).angle_gamma = number; break;
        }
    }
}
