/*
 * Sorts the lines of a file by their type and stores what the record methods make of them.
 * Descriptive lines go to Remarks as text, the others to the lists of Content, and COMPND to both.
 * Atoms take a longer way through ReadAtom, which checks them and asks Models for a model and, if
 * need be, a chain. Types that the switch does not name are passed over.
 */
namespace Ombrix.Molecular.Formats.PDB;

/// <summary>Reads the lines of one file, in their order.</summary>
sealed partial class Parser() : RecordParser<Content>("PDB Parsing error")
{
    protected override void Read(ReadOnlySpan<char> type, ReadOnlySpan<char> line, int lineNumber, bool isInModel)
    {
        switch (type)
        {
            case "ATOM" or "HETATM":
                if (isInModel) ReadAtom(line, lineNumber, isHet: type is "HETATM");
                break;
            case "TER":
                if (isInModel) Content.ters.Add(recordTer(line, lineNumber));
                break;

            case "REMARK":
                // The record itself is not kept, just its number and text.
                var remark = recordRemark(line, lineNumber);
                Remarks.Add(remark.num, remark.text);
                break;
            case "COMPND":
                Content.compnds.Add(recordCompnd(line, lineNumber));
                // From column 11 on the text is free of the line's continuation number;
                // TitleSection counts the lines anew when it writes them.
                Remarks.Add("COMPND", From(line, 11));
                break;
            case "HEADER" or "OBSLTE" or "TITLE" or "SPLIT" or "CAVEAT" or "SOURCE" or "KEYWDS" or "EXPDTA" or "MDLTYP"
                or "AUTHOR" or "REVDAT" or "SPRSDE" or "JRNL":
                Remarks.Add(type.ToString(), From(line, 11));
                break;

            case "HELIX": Content.helixs.Add(recordHelix(line, lineNumber)); break;
            case "SHEET": Content.sheets.Add(recordSheet(line, lineNumber)); break;
            case "CRYST1": Content.crysts.Add(recordCryst(line, lineNumber)); break;
            case "ORIGX1" or "ORIGX2" or "ORIGX3": Content.origxs.Add(recordOrigx(line, lineNumber)); break;
            case "SCALE1" or "SCALE2" or "SCALE3": Content.scales.Add(recordScale(line, lineNumber)); break;
            case "MTRIX1" or "MTRIX2" or "MTRIX3": Content.mtrixs.Add(recordMtrix(line, lineNumber)); break;
        }
    }

    void ReadAtom(ReadOnlySpan<char> line, int lineNumber, bool isHet)
    {
        var atom = recordAtom(line, lineNumber, isHet);
        // One sum tests all three, as a single NaN or infinity spoils it. A tab is one character
        // but stands for several columns, so the fields behind it can't be found by column.
        if (!float.IsFinite(atom.atomX + atom.atomY + atom.atomZ) || line[..Math.Min(54, line.Length)].Contains('\t'))
        {
            Skipped.Add(lineNumber, "an atom needs three coordinates in columns 31 to 54");
            return;
        }
        // Reached by accepted atoms alone, so skipped ones don't affect Models. Number 0 gives A,
        // 25 Z, 26 AA, 52 AAA and 260 "A260".
        if (atom.chainIdentifier == "") atom.chainIdentifier = ChainName(Models.ChainOfAtom(atom.residueSerialNumber, atom.segmentIdentifier));
        atom.modelNumber = Models.ModelOfAtom();
        Content.atoms.Add(atom);
    }

    /// <summary>A, B ... Z, AA, AB ... AZ, AAA and so on. Where a file has hundreds of such chains, a number is easier to read.</summary>
    string ChainName(int number) => Texts.Get(number < 260 ? new string('A', number / 26) + (char)('A' + number % 26) : $"A{number}");
}
