using System.Text;

namespace Ombrix.Molecular.Formats.MMCIF;

/// <summary>One row of the atom list as text. It is filled again for each atom.</summary>
sealed class AtomText(SaveSelection selection)
{
    /// <summary>The authors' names, by which people know things, and then the labels that other programs ask for.</summary>
    public static readonly string[] Columns =
    [
        "group_PDB", "id", "type_symbol", "Cartn_x", "Cartn_y", "Cartn_z", "occupancy", "B_iso_or_equiv",
        "auth_seq_id", "auth_comp_id", "auth_asym_id", "auth_atom_id", "pdbx_PDB_model_num",
        "label_seq_id", "label_comp_id", "label_asym_id", "label_atom_id", "label_alt_id", "pdbx_formal_charge",
    ];

    /// <summary>The symbol of an element that nobody knows.</summary>
    const string UnknownElement = "X";

    readonly StringBuilder _text = new();
    readonly int[] _ends = new int[Columns.Length];
    int _count;

    public void Set(in Save.Results.SavedAtom saved)
    {
        var atom = saved.atom;
        var residue = atom.residue!;
        string symbol = atom.element.known ? atom.element.symbol : UnknownElement;
        string name = atom.name is "" or "?" ? symbol : atom.name;

        _text.Clear();
        _count = 0;
        Add(atom.isHet ? "HETATM" : "ATOM");
        Add(saved.serial);
        Add(symbol);
        Add(saved.position.X, 3);
        Add(saved.position.Y, 3);
        Add(saved.position.Z, 3);
        Add(atom.occupancy, 2);
        Add(selection.Bfactor(atom), 2);
        Add(residue.serial);
        Add(residue.name);
        Add(SaveSelection.NameInFile(residue.chain!));
        Add(name);
        Add(saved.modelNumber);

        // Only what has a place in the sequence has a number there; the hetero chain "HA" stands apart from A.
        if (atom.isHet) Add(".");
        else Add(residue.serial);
        Add(residue.name);
        Add(residue.chain!.name);
        Add(name);
        Add(atom.alts ?? "");
        Add(atom.formalCharge);
    }

    /// <summary>Makes each column wide enough for this row.</summary>
    public void Widen(Span<int> widths)
    {
        for (int i = 0, start = 0; i < widths.Length; start = _ends[i++]) widths[i] = Math.Max(widths[i], _ends[i] - start);
    }

    public void AppendTo(StringBuilder lines, ReadOnlySpan<int> widths)
    {
        for (int i = 0, start = 0; i < widths.Length; start = _ends[i++])
            lines.Append(_text, start, _ends[i] - start).Append(' ', widths[i] + 1 - (_ends[i] - start));
        lines.AppendLine();
    }

    void Add(int value)
    {
        _text.Append(value);
        EndCell();
    }

    void Add(float value, int decimals)
    {
        if (float.IsFinite(value)) _text.AppendPadLeftFloat(0, value, decimals);
        else _text.Append('?');
        EndCell();
    }

    void Add(string text)
    {
        CifValue.Append(_text, text);
        EndCell();
    }

    void EndCell() => _ends[_count++] = _text.Length;
}
