using static Ombrix.Molecular.Structure.Data.Residue;

namespace Ombrix.Molecular.Formats.MMCIF;

/// <summary>Gathers what the data blocks of one file say. What it can't read it logs and leaves out.</summary>
sealed class Parser(string fileName)
{
    internal const string Channel = "MMCIF_Parsing";

    /// <summary>People read the small categories. One with more values is data, and no remark shows it.</summary>
    const int MostRemarkValues = 40;

    readonly SkippedLines _skipped = new("mmCIF parsing error", Channel);
    readonly List<Content> _contents = [];
    Content _content = new() { complex = fileName };
    bool _hasHeader;

    // Of the current block.
    readonly HashSet<string> _dataCategories = [];
    readonly List<string> _itemNames = [], _itemValues = [];
    Content.UnitCell? _cell;

    public List<Content> Read(TextLines lines)
    {
        var cif = new CifReader(lines);
        while (cif.Token != CifToken.End)
            switch (cif.Token)
            {
                case CifToken.Block: StartBlock(ref cif); break;
                case CifToken.Loop: ReadLoop(ref cif); break;
                case CifToken.Name: ReadItem(ref cif); break;
                default: cif.Next(); break;                        // a value without a name
            }
        EndBlock();
        _skipped.Finish();
        return _contents;
    }

    // What stands before the first header belongs to no block. Only a file without any header is a block as a whole.
    void StartBlock(ref CifReader cif)
    {
        if (_hasHeader) EndBlock();
        _hasHeader = true;
        _content = new() { complex = cif.Text.ToString() };
        _dataCategories.Clear();
        _itemNames.Clear();
        _itemValues.Clear();
        _cell = null;
        cif.Next();
    }

    void EndBlock()
    {
        EndItems();
        if (_content.atoms is [{ fract: true }, ..] && (_content.cell = _cell) == null)
            Logs.warningOnChannel(Channel, $"The coordinates of {_content.complex} are fractions of a unit cell that the file doesn't give");
        _contents.Add(_content);
    }

    void ReadItem(ref CifReader cif)
    {
        string name = cif.Text.ToString();
        int line = cif.Line;
        cif.Next();
        if (cif.Token != CifToken.Value)
        {
            _skipped.Add(line, $"{name} has no value");
            return;
        }

        string value = cif.Text.ToString();
        cif.Next();
        var (category, key) = Split(name);
        if (_itemNames.Count > 0 && category != Split(_itemNames[0]).category) EndItems();
        _itemNames.Add(name);
        _itemValues.Add(value);
        AddRemark(category, new() { [key] = value });
        if (name.StartsWith("_cell", StringComparison.OrdinalIgnoreCase)) ReadCell(name, value);
    }

    // The items of one category that are written one by one make up a row: a list with a single atom or helix.
    void EndItems()
    {
        if (AtomColumns.Of(_itemNames) is { } columns)
        {
            var atom = columns.NewAtom();
            for (int i = 0; i < _itemNames.Count; i++) columns.Read(ref atom, i, _itemValues[i], _itemValues[i] is "?" or ".");
            if (columns.Complete(ref atom)) _content.atoms.Add(atom);
        }
        else if (_itemNames.Count > 0 && Split(_itemNames[0]).category is var category && IsSecondaryStructure(category))
        {
            var row = new Dictionary<string, string>();
            for (int i = 0; i < _itemNames.Count; i++) row[Split(_itemNames[i]).key] = _itemValues[i];
            AddSecondaryStructure(category, row);
        }
        _itemNames.Clear();
        _itemValues.Clear();
    }

    void ReadLoop(ref CifReader cif)
    {
        EndItems();
        var names = new List<string>();
        for (cif.Next(); cif.Token == CifToken.Name; cif.Next()) names.Add(cif.Text.ToString());
        if (names.Count == 0) return;

        if (AtomColumns.Of(names) is { } columns) ReadAtoms(ref cif, columns, names.Count);
        else ReadRows(ref cif, names);
    }

    void ReadAtoms(ref CifReader cif, AtomColumns columns, int columnCount)
    {
        while (cif.Token == CifToken.Value)
        {
            var atom = columns.NewAtom();
            int line = cif.Line, column = 0;
            for (; column < columnCount && cif.Token == CifToken.Value; column++, cif.Next())
                columns.Read(ref atom, column, cif.Text, cif.IsOpen);

            if (column < columnCount) _skipped.Add(line, $"the atom has {column} of {columnCount} values");
            else if (!columns.Complete(ref atom)) _skipped.Add(line, "the atom has no coordinates");
            else _content.atoms.Add(atom);
        }
        if (columns.IsSmallMolecule) NumberFromLast(_content.atoms);
    }

    // The sites of a small molecule have no numbers. They are counted from the last one, which comes first: saved scenes rely on it.
    static void NumberFromLast(List<Content.Atom> atoms)
    {
        atoms.Reverse();
        for (int i = 0; i < atoms.Count; i++) atoms[i] = atoms[i] with { atomSerial = i };
    }

    void ReadRows(ref CifReader cif, List<string> names)
    {
        string category = Split(names[0]).category;
        bool isSecondaryStructure = IsSecondaryStructure(category);
        while (cif.Token == CifToken.Value)
        {
            var row = isSecondaryStructure || !_dataCategories.Contains(category) ? new Dictionary<string, string>(names.Count) : null;
            int line = cif.Line, column = 0;
            for (; column < names.Count && cif.Token == CifToken.Value; column++, cif.Next())
                row?.TryAdd(Split(names[column]).key, cif.Text.ToString());

            if (column < names.Count) _skipped.Add(line, $"the row of {category} has {column} of {names.Count} values");
            else if (row != null) AddRemark(category, row);
            if (isSecondaryStructure) AddSecondaryStructure(category, row!);
        }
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

    void AddSecondaryStructure(string category, Dictionary<string, string> row)
    {
        // Helices have types such as HELX_P; turns, bends and the stretched helices of polyproline stand beside them.
        string type = row.GetValueOrDefault("conf_type_id", "");
        bool isHelix = type.StartsWith("HELX") && !type.Contains("_PP_");
        if (category == "_struct_conf" && !isHelix && !type.StartsWith("STRN")) return;

        _content.secondaryStructures.Add(isHelix ? SecondaryStructure.Helix : SecondaryStructure.Sheet,
            End("beg", "asym_id"), End("beg", "seq_id").FastParseInt(), End("end", "asym_id"), End("end", "seq_id").FastParseInt());

        string End(string end, string item) =>
            row.GetValueOrDefault($"{end}_auth_{item}") ?? row.GetValueOrDefault($"{end}_label_{item}") ?? "";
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

    /// <summary>"_cell.length_a" is the item "length_a" of "_cell". Names without a point all belong to one category.</summary>
    static (string category, string key) Split(string name)
    {
        int point = name.LastIndexOf('.');
        return point < 0 ? ("Misc", name) : (name[..point], name[(point + 1)..]);
    }
}
