namespace Ombrix.Molecular.Formats.MMCIF;

/// <summary>Walks through the data blocks of one file, and in each through its items and lists. What it can't read it logs and leaves out.</summary>
sealed class Parser(string fileName)
{
    internal const string Channel = "MMCIF_Parsing";

    readonly SkippedLines _skipped = new("mmCIF parsing error", Channel);

    // What stands before the first header belongs to no block. Only a file without any header is a block as a whole.
    ContentBuilder _block = new(fileName);
    bool _hasHeader;

    public List<Content> Read(TextLines lines)
    {
        var contents = new List<Content>();
        var cif = new CifReader(lines);
        while (cif.Token != CifToken.End)
            switch (cif.Token)
            {
                case CifToken.Loop: ReadLoop(ref cif); break;
                case CifToken.Name: ReadItem(ref cif); break;
                case CifToken.Block:
                    if (_hasHeader) contents.Add(_block.Finish());
                    (_block, _hasHeader) = (new(cif.Text.ToString()), true);
                    cif.Next();
                    break;
                default: cif.Next(); break;                        // a value without a name
            }
        contents.Add(_block.Finish());
        _skipped.Finish();
        foreach (var content in contents) content.FirstSkipped = _skipped.First;
        return contents;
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
        _block.AddItem(name, cif.Text.ToString());
        cif.Next();
    }

    void ReadLoop(ref CifReader cif)
    {
        var names = new List<string>();
        for (cif.Next(); cif.Token == CifToken.Name; cif.Next()) names.Add(cif.Text.ToString());
        if (names.Count == 0) return;

        if (AtomColumns.Of(names) is { } columns) ReadAtoms(ref cif, columns, names.Count);
        else ReadRows(ref cif, names);
    }

    void ReadAtoms(ref CifReader cif, AtomColumns columns, int columnCount)
    {
        var atoms = _block.Atoms;
        while (cif.Token == CifToken.Value)
        {
            var atom = columns.NewAtom();
            int line = cif.Line, column = 0;
            for (; column < columnCount && cif.Token == CifToken.Value; column++, cif.Next())
                columns.Read(ref atom, column, cif.Text, cif.IsOpen);

            if (column < columnCount) _skipped.Add(line, $"the atom has {column} of {columnCount} values");
            else if (!columns.Complete(ref atom)) _skipped.Add(line, "the atom has no coordinates");
            else atoms.Add(atom);
        }
        if (columns.IsSmallMolecule) NumberFromLast(atoms);
    }

    // The sites of a small molecule have no numbers. They are counted from the last one, which comes first: saved scenes rely on it.
    static void NumberFromLast(List<Content.Atom> atoms)
    {
        atoms.Reverse();
        for (int i = 0; i < atoms.Count; i++) atoms[i] = atoms[i] with { atomSerial = i };
    }

    void ReadRows(ref CifReader cif, List<string> names)
    {
        string category = ContentBuilder.Split(names[0]).category;
        string[] keys = [.. names.Select(name => ContentBuilder.Split(name).key)];
        while (cif.Token == CifToken.Value)
        {
            var row = _block.Needs(category) ? new Dictionary<string, string>(keys.Length) : null;
            int line = cif.Line, column = 0;
            for (; column < keys.Length && cif.Token == CifToken.Value; column++, cif.Next())
                row?.TryAdd(keys[column], cif.Text.ToString());

            if (column < keys.Length) _skipped.Add(line, $"the row of {category} has {column} of {keys.Length} values");
            else if (row != null) _block.AddRow(category, row);
        }
    }
}
