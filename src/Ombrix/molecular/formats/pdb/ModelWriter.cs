/*
 * Puts each model between MODEL and ENDMDL: first the atoms, chain by chain, then the bonds as
 * CONECT lines. This order is needed, as AppendChain notes each atom's number in _serials and
 * AppendBond looks it up there. The numbering starts anew with every Append, while Result gathers
 * what all calls have written. In memory numbers run on past 99,999, and InFile folds them into
 * five columns.
 */
using System.Text;
using Ombrix.Molecular.Computations;
using Ombrix.Molecular.Structure.Extension;
using static Ombrix.Molecular.Formats.PDB.Fields;

namespace Ombrix.Molecular.Formats.PDB;

/// <summary>Writes the atoms and bonds of a complex, model by model.</summary>
sealed class ModelWriter(StringBuilder lines, SaveSelection selection, ChainLetters letters, Save.Options options)
{
    /// <summary>Atom numbers have five columns and start again at 1.</summary>
    const int LastSerial = 99_999;

    readonly Dictionary<Data.Atom, int> _serials = [];
    int _next;

    public Save.Result Result { get; } = new();

    public void Append(Data.Molecule molecule, int number)
    {
        lines.AppendPadRight(10, "MODEL").AppendPadLeftInt(4, number).Append(' ', 66).AppendLine();
        _serials.Clear();
        _next = 1;
        foreach (var chain in selection.Chains(molecule)) AppendChain(chain);
        // Goes through all chains, not just the selected ones; AppendBond drops a bond when one of
        // its atoms was not written.
        foreach (var chain in molecule.chains)
            if (options.writeBonds || (options.writeHetBonds && Reading.IsHetChain(chain)))
                foreach (var bond in chain.residues.SelectMany(residue => residue.bonds)) AppendBond(bond);
        lines.AppendPadRight(80, "ENDMDL").AppendLine();
    }

    void AppendChain(Data.Chain chain)
    {
        char letter = letters.Of(chain);
        foreach (var residue in selection.Residues(chain))
            foreach (var atom in selection.Atoms(residue))
            {
                // An atom left out uses up no number and gets no entry in _serials, so its bonds
                // are left out too.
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
        // TER takes a number of its own: if a chain's last atom is 50, TER is 51 and the next
        // chain starts at 52.
        if (options.writeTers) lines.Append("TER").AppendPadLeftInt(8, InFile(_next++)).AppendLine();
    }

    void AppendAtom(Data.Atom atom, Data.Residue residue, char chain)
    {
        Span<char> line = stackalloc char[80];
        line.Fill(' ');
        Left(line, 1, 6, atom.isHet ? "HETATM" : "ATOM");
        Right(line, 7, 11, InFile(_next));
        // Names of up to three letters start one column further right, so "CA" stands in columns
        // 14 and 15.
        Left(line, atom.name.Length < 4 ? 14 : 13, 16, atom.name);
        Right(line, 18, 20, residue.name);
        line[21] = chain;
        ResidueNumber(line, 23, residue);
        var position = atom.GetSciencePosition();
        Right(line, 31, 38, position.X, decimals: 3);
        Right(line, 39, 46, position.Y, decimals: 3);
        Right(line, 47, 54, position.Z, decimals: 3);
        Right(line, 55, 60, atom.occupancy, decimals: 2);
        Right(line, 61, 66, selection.Bfactor(atom), decimals: 2);
        Right(line, 77, 78, atom.element.known ? atom.element.symbol : "X");
        if (atom.formalCharge != 0)
        {
            // The digit comes before the sign: a charge of -1 is written as "1-".
            line[78] = (char)('0' + Math.Abs(atom.formalCharge % 10));
            line[79] = atom.formalCharge > 0 ? '+' : '-';
        }
        lines.Append(line).AppendLine();
    }

    void AppendBond(Data.Bond bond)
    {
        if (!_serials.TryGetValue(bond.atom1, out int serial1) || !_serials.TryGetValue(bond.atom2, out int serial2)) return;
        // With _next at 100,005, numbers up to 100,004 are given out, and 100,004 stands in the
        // file as 5. So a bond of atom 5 is dropped, while one of atom 6 is kept.
        if (!IsUnique(serial1) || !IsUnique(serial2)) return;
        lines.Append("CONECT").AppendPadLeftInt(5, serial1).AppendPadLeftInt(5, serial2).AppendLine();
        Result.SavedBonds.Add(new(serial1, serial2, bond));

        // Once numbers have started again, the first ones stand for two atoms.
        bool IsUnique(int serial) => serial <= LastSerial && serial + LastSerial >= _next;
    }

    /// <summary>Whether the atom stands in the file already in another place: at location A, or at the first one that the residue has.</summary>
    static bool IsOtherLocation(Data.Atom atom, Data.Residue residue)
    {
        if (AlternateLocations.IsMain(atom)) return false;
        // The search finds the atom itself too, so there is a first one. With only B and C
        // present, B is written and C is left out.
        var namesakes = residue.atoms.FindAll(other => other.name == atom.name);
        return (namesakes.Find(AlternateLocations.IsMain) ?? namesakes[0]) != atom;
    }

    /// <summary>
    /// Counting from 0 within the remainder keeps 99,999 as it is and turns 100,000 into 1, never
    /// 0.
    /// </summary>
    static int InFile(int serial) => (serial - 1) % LastSerial + 1;
}
