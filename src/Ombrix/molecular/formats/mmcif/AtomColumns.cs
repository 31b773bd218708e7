using System.Buffers;
using Ombrix.Molecular.Database;

namespace Ombrix.Molecular.Formats.MMCIF;

/// <summary>Knows which column of a file's atom list says what, and reads atoms from it.</summary>
sealed class AtomColumns
{
    enum Field { None, Record, Serial, Symbol, Name, Alternate, ResidueName, ResidueSerial, Chain, X, Y, Z, Occupancy, BFactor, Charge, Model }

    /// <summary>Columns by the field they fill, best first. The authors' names for things are the ones that people know.</summary>
    static readonly (Field field, string[] columns)[] s_Candidates =
    [
        (Field.Record, ["group_PDB"]),
        (Field.Serial, ["id"]),
        (Field.Symbol, ["type_symbol"]),
        (Field.Name, ["auth_atom_id", "label_atom_id", "label"]),
        (Field.Alternate, ["label_alt_id", "disorder_group"]),
        (Field.ResidueName, ["auth_comp_id", "label_comp_id"]),
        (Field.ResidueSerial, ["auth_seq_id", "label_seq_id"]),
        (Field.Chain, ["auth_asym_id", "label_asym_id"]),
        (Field.X, ["Cartn_x", "fract_x"]),
        (Field.Y, ["Cartn_y", "fract_y"]),
        (Field.Z, ["Cartn_z", "fract_z"]),
        (Field.Occupancy, ["occupancy"]),
        (Field.BFactor, ["B_iso_or_equiv"]),
        (Field.Charge, ["pdbx_formal_charge"]),
        (Field.Model, ["pdbx_PDB_model_num"]),
    ];

    /// <summary>Macromolecular files write "_atom_site.id", those of small molecules "_atom_site_id".</summary>
    const string Prefix = "_atom_site";

    /// <summary>Stands for a residue number until the residue is counted.</summary>
    const int Uncounted = int.MinValue;

    static readonly SearchValues<char> s_Letters = SearchValues.Create("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz");

    readonly Field[] _fields;

    // Some programs leave the authors' names open in some rows, or in all. Then the labels stand in for them.
    readonly bool[] _isLabel;
    int _known;

    readonly Content.Atom _blank;

    // Where the file doesn't say which atoms are hetero ones, those without a place in the sequence are.
    readonly int _sequenceColumn;

    readonly ShortTexts _texts = new();

    // Waters and ligands have no number in the sequence, and some files give no other: they are counted within their chain.
    readonly HashSet<(string name, string alternate)> _namesInResidue = [];
    (int model, string? chain) _countedChain;
    int _countedResidues;

    /// <summary>Whether the file describes a small molecule, whose sites belong to no residue.</summary>
    public bool IsSmallMolecule { get; }

    AtomColumns(IReadOnlyList<string> names)
    {
        (_fields, _isLabel) = (new Field[names.Count], new bool[names.Count]);
        foreach (var (field, columns) in s_Candidates)
        {
            int[] found = [.. columns.Select(name => Find(names, name)).Where(column => column >= 0)];
            if (found is [var best, ..]) _fields[best] = field;
            if (field is Field.X or Field.Y or Field.Z) continue;                  // two kinds of coordinates don't mix
            foreach (int column in found.Skip(1)) (_fields[column], _isLabel[column]) = (field, true);
        }
        IsSmallMolecule = names[Array.IndexOf(_fields, Field.X)][Prefix.Length] == '_';
        _sequenceColumn = Find(names, "group_PDB") < 0 ? Find(names, "label_seq_id") : -1;
        _blank = new()
        {
            symbol = "", atomName = "A", atomAlt = "", residueName = "RES", chain = "A", model = 1, occupancy = 1,
            residueSerial = _fields.Contains(Field.ResidueSerial) ? Uncounted : 0,
            x = float.NaN, y = float.NaN, z = float.NaN, fract = Find(names, "Cartn_x") < 0,
        };
    }

    /// <summary>Null when the names are not those of a list of atoms with coordinates.</summary>
    public static AtomColumns? Of(IReadOnlyList<string> names) =>
        Find(names, "Cartn_x") >= 0 || Find(names, "fract_x") >= 0 ? new(names) : null;

    static int Find(IReadOnlyList<string> names, string column)
    {
        for (int i = 0; i < names.Count; i++)
            if (names[i].Length == Prefix.Length + 1 + column.Length
                && names[i].StartsWith(Prefix, StringComparison.OrdinalIgnoreCase)
                && names[i].EndsWith(column, StringComparison.OrdinalIgnoreCase)) return i;
        return -1;
    }

    /// <summary>An atom of which nothing is known yet. What the file leaves open stays so.</summary>
    public Content.Atom NewAtom()
    {
        _known = 0;
        return _blank;
    }

    public void Read(ref Content.Atom atom, int column, ReadOnlySpan<char> value, bool isOpen)
    {
        var field = _fields[column];
        if (isOpen)
        {
            if (field == Field.Alternate) atom.atomAlt = ".";
            else if (column == _sequenceColumn) atom.isHet = true;
            return;
        }
        if (_isLabel[column] && (_known & 1 << (int)field) != 0) return;
        _known |= 1 << (int)field;
        switch (field)
        {
            case Field.Record: atom.isHet = value is "HETATM"; break;
            case Field.Serial: atom.atomSerial = value.FastParseInt(); break;
            case Field.Symbol: atom.symbol = _texts.Get(value.TrimEnd("0123456789+-")); break;         // Fe3+ is iron
            case Field.Name: atom.atomName = _texts.Get(value); break;
            case Field.Alternate: atom.atomAlt = _texts.Get(value); break;
            case Field.ResidueName: atom.residueName = _texts.Get(value); break;
            case Field.ResidueSerial: atom.residueSerial = value.FastParseInt(); break;
            case Field.Chain: atom.chain = _texts.Get(value); break;
            case Field.X: atom.x = Coordinate.Parse(value); break;
            case Field.Y: atom.y = Coordinate.Parse(value); break;
            case Field.Z: atom.z = Coordinate.Parse(value); break;
            case Field.Occupancy: atom.occupancy = value.FastParseFloat(); break;
            case Field.BFactor: atom.bfactor = value.FastParseFloat(); break;
            case Field.Charge: atom.formalCharge = value.FastParseInt(); break;
            case Field.Model: atom.model = value.FastParseInt(); break;
        }
    }

    /// <summary>Fills in what can be told from the rest of the atom. False for an atom without a place.</summary>
    public bool Complete(ref Content.Atom atom)
    {
        if (!float.IsFinite(atom.x + atom.y + atom.z)) return false;
        if (atom.symbol == "") atom.symbol = IsSmallMolecule ? ElementOfLabel(atom.atomName) : Utils.AtomNameToElement(atom.atomName);
        if (atom.residueSerial == Uncounted) atom.residueSerial = CountResidue(atom);
        return true;
    }

    // A label is an element and whatever tells its atoms apart: C12A, Cl1, OW1.
    static string ElementOfLabel(string label)
    {
        int end = label.AsSpan().IndexOfAnyExcept(s_Letters);
        string letters = end < 0 ? label : label[..end];
        return letters.Length < 2 || ElementTable.elementsByName.ContainsKey(letters) ? letters : letters[..1];
    }

    // An atom name that returns belongs to the next residue, unless it is another alternate location.
    int CountResidue(in Content.Atom atom)
    {
        bool isSameChain = _countedChain == (atom.model, atom.chain);
        if (!isSameChain || !_namesInResidue.Add((atom.atomName, atom.atomAlt)))
        {
            _countedResidues = isSameChain ? _countedResidues + 1 : 1;
            _countedChain = (atom.model, atom.chain);
            _namesInResidue.Clear();
            _namesInResidue.Add((atom.atomName, atom.atomAlt));
        }
        _namesInResidue.Add((atom.atomName, "."));
        return _countedResidues;
    }
}
