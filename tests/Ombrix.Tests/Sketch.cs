using System.Globalization;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Tests;

/// <summary>Small structures written as text.</summary>
static class Sketch
{
    /// <summary>A complex of one residue that holds the atoms.</summary>
    public static Data.Complex Complex(params IEnumerable<Data.Atom> atoms)
    {
        var (complex, molecule, chain, residue) = (new Data.Complex(), new Data.Molecule(), new Data.Chain(), new Data.Residue("LIG"));
        complex.Add(molecule);
        molecule.Add(chain);
        chain.Add(residue);
        foreach (var atom in atoms) residue.Add(atom);
        return complex;
    }

    /// <summary>A complex with these frames.</summary>
    public static Data.Complex Frames(params IEnumerable<Data.Molecule> frames)
    {
        var complex = new Data.Complex();
        foreach (var frame in frames) complex.Add(frame);
        return complex;
    }

    /// <summary>Bonded atoms without positions: "C O H, 0-1 1=2" has a single bond and a double one. Bonds are also # and : (aromatic) or ~ (unknown).</summary>
    public static List<Data.Atom> Bonded(string text)
    {
        string[] parts = text.Split(',');
        var atoms = parts[0].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(symbol => new Data.Atom(symbol)).ToList();
        var complex = Complex(atoms);
        foreach (string bond in parts[1].Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int kind = bond.IndexOfAny(['~', '-', '=', '#', ':']);
            var (a, b) = (atoms[int.Parse(bond[..kind])], atoms[int.Parse(bond[(kind + 1)..])]);
            complex.molecules[0].chains[0].residues[0].Add(new Data.Bond(a, b) { kind = (Data.Bond.Kind)"~-=#:".IndexOf(bond[kind]) });
        }
        return atoms;
    }

    /// <summary>A molecule of the file "molecules.xyz".</summary>
    public static List<Data.Atom> Molecule(string name)
    {
        string[] lines = IO.File.ReadAllLines(TestFiles.PathOf("molecules.xyz"));
        int title = Array.IndexOf(lines, name);
        return [.. lines.Skip(title + 1).Take(int.Parse(lines[title - 1])).Select(Atom)];
    }

    /// <summary>An atom written as in an XYZ file: "C 1.5 0 0".</summary>
    public static Data.Atom Atom(string line)
    {
        string[] cells = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        float Cell(int i) => float.Parse(cells[i], CultureInfo.InvariantCulture);
        var atom = new Data.Atom(cells[0]);
        atom.SetSciencePosition(new(Cell(1), Cell(2), Cell(3)));
        return atom;
    }

    /// <summary>How many bonds of each kind there are: "3 C-C, 3 C=C, 6 C-H".</summary>
    public static string BondsOf(Data.Complex complex) => string.Join(", ",
        from bond in Reading.GetResidues(complex).SelectMany(residue => residue.bonds)
        let symbols = new[] { bond.atom1.element.symbol, bond.atom2.element.symbol }.Order().ToArray()
        group bond by $"{symbols[0]}{"~-=#:"[(int)bond.kind]}{symbols[1]}" into kind
        orderby kind.Key
        select $"{kind.Count()} {kind.Key}");
}
