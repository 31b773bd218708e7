using System.Text;
using static Ombrix.Molecular.Formats.PDB.Fields;

namespace Ombrix.Molecular.Formats.PDB;

/// <summary>Writes the records that declare helices and strands. Each strand is a sheet of its own, as nothing tells which ones lie together.</summary>
static class SecondaryStructureSection
{
    public static void Append(StringBuilder lines, IEnumerable<Data.Chain> chains, ChainLetters letters)
    {
        int helices = 0, strands = 0;
        Span<char> line = stackalloc char[80];
        foreach (var (kind, first, last) in chains.SelectMany(SecondaryStructures.In))
        {
            char chain = letters.Of(first.chain!);
            line.Fill(' ');
            if (kind == Data.Residue.SecondaryStructure.Helix)
            {
                helices = helices % 999 + 1;
                Left(line, 1, 6, "HELIX");
                Right(line, 8, 10, helices);
                Right(line, 12, 14, helices);
                End(line, 16, 22, first, chain);
                End(line, 28, 34, last, chain);
                Right(line, 39, 40, 1);                            // an alpha helix
                Right(line, 72, 76, last.serial - first.serial + 1);
            }
            else
            {
                strands = strands % 999 + 1;
                Left(line, 1, 6, "SHEET");
                Right(line, 8, 10, 1);
                Right(line, 12, 14, strands);
                Right(line, 15, 16, 1);
                End(line, 18, 23, first, chain);
                End(line, 29, 34, last, chain);
                Right(line, 39, 40, 0);                            // a sheet's first strand has no direction
            }
            lines.Append(line).AppendLine();
        }
    }

    static void End(Span<char> line, int nameColumn, int numberColumn, Data.Residue residue, char chain)
    {
        Right(line, nameColumn, nameColumn + 2, residue.name);
        line[nameColumn + 3] = chain;                              // a blank lies between
        ResidueNumber(line, numberColumn, residue);
    }
}
