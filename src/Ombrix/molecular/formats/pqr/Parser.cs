/*
 * Turns ATOM and HETATM lines into atom records and gathers REMARK lines by number. The base class
 * names each line's record type and follows model and chain boundaries before it calls Read here.
 * ReadFields then takes the words one after another and decides whether a chain was given.
 */
namespace Ombrix.Molecular.Formats.PQR;

/// <summary>Reads the lines of one file, in their order. Fields are separated by blanks, and the chain may be left out.</summary>
sealed class Parser() : RecordParser<Content>("PQR Parsing error")
{
    protected override void Read(ReadOnlySpan<char> type, ReadOnlySpan<char> line, int lineNumber, bool isInModel)
    {
        if (type is "ATOM" or "HETATM")
        {
            // Atoms after ENDMDL, and before the next MODEL or END, are dropped without an entry
            // among the skipped lines.
            if (!isInModel) return;
            var atom = new Content.AtomRecord { LineNumber = lineNumber, IsHetAtom = type[0] == 'H' };
            if (ReadFields(line[type.Length..], atom)) Content.Atoms.Add(atom);
            else Skipped.Add(lineNumber, "an atom needs its number, name, residue, residue number, position, charge and radius");
        }
        else if (type is "REMARK")
            Remarks.Add(Columns.Of(line, 7, 10).ToString(), Columns.Of(line, 11, 80));
    }

    bool ReadFields(ReadOnlySpan<char> line, Content.AtomRecord atom)
    {
        atom.AtomSerialNumber = NextWord(ref line).FastParseInt();
        atom.AtomName = Texts.Get(NextWord(ref line));
        atom.ResidueName = Texts.Get(NextWord(ref line));

        // With a chain, five numbers follow the residue number; without one, this is the residue number itself.
        var chainOrNumber = NextWord(ref line);
        // A copy, so that the reading without a chain can still start from the unmoved line.
        var withChain = line;
        var number = NextWord(ref withChain);
        Span<float> values = stackalloc float[5];
        // "A 12 1.0 2.0 3.0 0.5 1.5" has a chain: "12" has no point and five numbers follow. In
        // "12 1.0 2.0 3.0 0.5 1.5" the second word is "1.0", so "12" is the residue number.
        bool hasChain = !number.Contains('.') && ReadNumbers(withChain, values);
        if (!hasChain && !ReadNumbers(line, values)) return false;

        atom.ResidueSerialNumber = (hasChain ? number : chainOrNumber).FastParseInt();
        // Only atoms without a chain reach ChainOfAtom, which moves its count on: residue 3 after
        // residue 5 goes from "P" to "P1".
        atom.ChainIdentifier = hasChain ? Texts.Get(chainOrNumber) : ChainName(Models.ChainOfAtom(atom.ResidueSerialNumber));
        (atom.AtomX, atom.AtomY, atom.AtomZ, atom.Charge, atom.Radius) = (values[0], values[1], values[2], values[3], values[4]);
        // Called only once the numbers have been read, so a rejected line doesn't begin the first
        // model.
        atom.ModelNumber = Models.ModelOfAtom();
        return true;
    }

    string ChainName(int number) => Texts.Get(number == 0 ? "P" : $"P{number}");

    static ReadOnlySpan<char> NextWord(ref ReadOnlySpan<char> line)
    {
        line = line.TrimStart();
        int end = line.IndexOfAny(' ', '\t');
        var word = end < 0 ? line : line[..end];
        line = line[word.Length..];
        return word;
    }

    /// <summary>Numbers in full columns touch: a minus sign begins the next one.</summary>
    static bool ReadNumbers(ReadOnlySpan<char> text, Span<float> values)
    {
        foreach (ref float value in values)
        {
            text = text.TrimStart();
            if (text.IsEmpty) return false;
            // Starting past the first character keeps a leading minus: "-1.5-2.0" gives -1.5 and
            // -2.0, while "1e-5" stays whole.
            int end = 1;
            while (end < text.Length && text[end] > ' ' && (text[end] != '-' || text[end - 1] is 'e' or 'E')) end++;
            value = Coordinate.Parse(text[..end]);
            if (!float.IsFinite(value)) return false;
            text = text[end..];
        }
        return true;
    }
}
