using System.Globalization;
using System.Text;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Molecular.Formats.PDB;

/// <summary>Writes the atoms and bonds of a complex, model by model.</summary>
sealed class ModelWriter(StringBuilder lines, Data.Complex complex, SaveSelection selection, Save.Options options)
{
    /// <summary>Atom numbers have five columns and start again at 1.</summary>
    const int LastSerial = 99_999;

    static readonly double[] s_Powers = [1, 10, 100, 1000];

    readonly ChainLetters _letters = new(complex.molecules.SelectMany(molecule => molecule.chains));
    readonly Dictionary<Data.Atom, int> _serials = [];
    int _next;

    public Save.Result Result { get; } = new();

    public void Append(Data.Molecule molecule, int number)
    {
        lines.AppendPadRight(10, "MODEL").AppendPadLeftInt(4, number).Append(' ', 66).AppendLine();
        _serials.Clear();
        _next = 1;
        foreach (var chain in selection.Chains(molecule)) AppendChain(chain);
        foreach (var chain in molecule.chains)
            if (options.writeBonds || (options.writeHetBonds && Reading.IsHetChain(chain)))
                foreach (var bond in chain.residues.SelectMany(residue => residue.bonds)) AppendBond(bond);
        lines.AppendPadRight(80, "ENDMDL").AppendLine();
    }

    void AppendChain(Data.Chain chain)
    {
        char letter = _letters.Of(chain);
        foreach (var residue in selection.Residues(chain))
            foreach (var atom in selection.Atoms(residue))
            {
                if (options.PrimaryConformationOnly && IsOtherLocation(atom, residue))
                {
                    if (!Result.AltAtoms.TryGetValue(atom.alts!, out var atoms)) Result.AltAtoms[atom.alts!] = atoms = [];
                    atoms[_next - 1] = atom;
                    continue;
                }
                AppendAtom(atom, residue, letter);
                Result.SavedAtoms[_next] = atom;
                _serials[atom] = _next++;
            }
        if (options.writeTers) lines.Append("TER").AppendPadLeftInt(8, InFile(_next++)).AppendLine();
    }

    void AppendAtom(Data.Atom atom, Data.Residue residue, char chain)
    {
        Span<char> line = stackalloc char[80];
        line.Fill(' ');
        Left(line, 1, 6, atom.isHet ? "HETATM" : "ATOM");
        Right(line, 7, 11, InFile(_next));
        Left(line, atom.name.Length < 4 ? 14 : 13, 16, atom.name);
        Right(line, 18, 20, residue.name);
        line[21] = chain;
        Right(line, 23, 26, ResidueNumberInFile(residue.serial));
        var position = atom.GetSciencePosition();
        Right(line, 31, 38, position.X, decimals: 3);
        Right(line, 39, 46, position.Y, decimals: 3);
        Right(line, 47, 54, position.Z, decimals: 3);
        Right(line, 55, 60, atom.occupancy, decimals: 2);
        Right(line, 61, 66, selection.Bfactor(atom), decimals: 2);
        Right(line, 77, 78, atom.element.known ? atom.element.symbol : "X");
        if (atom.formalCharge != 0)
        {
            line[78] = (char)('0' + Math.Abs(atom.formalCharge % 10));
            line[79] = atom.formalCharge > 0 ? '+' : '-';
        }
        lines.Append(line).AppendLine();
    }

    void AppendBond(Data.Bond bond)
    {
        if (!_serials.TryGetValue(bond.atom1, out int serial1) || !_serials.TryGetValue(bond.atom2, out int serial2)) return;
        if (!IsUnique(serial1) || !IsUnique(serial2)) return;
        lines.Append("CONECT").AppendPadLeftInt(5, serial1).AppendPadLeftInt(5, serial2).AppendLine();
        Result.SavedBonds.Add(new(serial1, serial2, bond));

        // Once numbers have started again, the first ones stand for two atoms.
        bool IsUnique(int serial) => serial <= LastSerial && serial + LastSerial >= _next;
    }

    /// <summary>Whether the atom stands in the file already in another place: at location A, or at the first one that the residue has.</summary>
    static bool IsOtherLocation(Data.Atom atom, Data.Residue residue)
    {
        if (IsMain(atom)) return false;
        var namesakes = residue.atoms.FindAll(other => other.name == atom.name);
        return (namesakes.Find(IsMain) ?? namesakes[0]) != atom;

        static bool IsMain(Data.Atom atom) => atom.alts is null or "" or "." or " " or "A";
    }

    static int InFile(int serial) => (serial - 1) % LastSerial + 1;

    /// <summary>Residue numbers have four columns, the sign included, and start again at 0.</summary>
    static int ResidueNumberInFile(int serial) => serial % (serial < 0 ? 1_000 : 10_000);

    static void Left(Span<char> line, int first, int last, ReadOnlySpan<char> text) =>
        text[..Math.Min(text.Length, last - first + 1)].CopyTo(line[(first - 1)..]);

    static void Right(Span<char> line, int first, int last, ReadOnlySpan<char> text)
    {
        text = text[..Math.Min(text.Length, last - first + 1)];
        text.CopyTo(line[(last - text.Length)..]);
    }

    static void Right(Span<char> line, int first, int last, int value)
    {
        Span<char> text = stackalloc char[11];
        value.TryFormat(text, out int length, provider: CultureInfo.InvariantCulture);
        Right(line, first, last, text[..length]);
    }

    /// <summary>A number too large for its columns has fewer decimals. One that still has no room is no number any more.</summary>
    static void Right(Span<char> line, int first, int last, float value, int decimals)
    {
        Span<char> buffer = stackalloc char[24];
        for (; decimals >= 0; decimals--)
        {
            var text = Format(buffer, value, decimals);
            if (text.IsEmpty || text.Length > last - first + 1) continue;
            Right(line, first, last, text);
            return;
        }
        line[(first - 1)..last].Fill('*');
    }

    /// <summary>Writes the digits from the last to the first; ties are rounded to even. Empty when there are too many.</summary>
    static ReadOnlySpan<char> Format(Span<char> buffer, float value, int decimals)
    {
        double scaled = Math.Round(Math.Abs((double)value) * s_Powers[decimals]);
        if (!(scaled < long.MaxValue)) return default;

        int at = buffer.Length;
        long rest = (long)scaled;
        for (int digit = 0; digit <= decimals || rest > 0; digit++, rest /= 10)
        {
            if (digit == decimals && decimals > 0) buffer[--at] = '.';
            buffer[--at] = (char)('0' + rest % 10);
        }
        if (value < 0) buffer[--at] = '-';
        return buffer[at..];
    }
}
