/*
 * Turns a line into a record, with one method for each kind; Parser.Read picks the method and
 * stores the result. The methods cut their fields through Text, Int, Float and Serial, and Serial
 * also understands numbers in base 36. Most kinds rely on fixed columns alone. Only recordAtom
 * first works out, with IsPushed and CountDigits, how far numbers that are too long have moved the
 * rest of the line.
 */
namespace Ombrix.Molecular.Formats.PDB;

// Where each record has its fields. Columns are counted from 1 and include the last, as in the format's own description.
sealed partial class Parser
{
    /// <summary>
    /// Works from left to right, as each number that is too long moves what follows it. The atom
    /// number is settled first, then the residue number, and only then are the coordinates cut.
    /// </summary>
    Content.AtomRecord recordAtom(ReadOnlySpan<char> line, int lineNumber, bool isHet)
    {
        // Some programs let a number that outgrows its columns push on all that follows. The point of x tells.
        int surplus = IsPushed(line) ? CountDigits(line, 12) : 0;
        // After ATOM, column 6 is free and may hold a sixth digit; in HETATM it holds the M. With
        // a surplus the field grows to the right: 100000 in a HETATM line that is pushed by one
        // fills columns 7 to 12.
        int serial = Serial(line, isHet ? 7 : 6, 11 + surplus);
        // From here on the columns from 12 on are back in place, but those of the atom number are
        // not. That is why it had to be read before.
        line = line[surplus..];

        // A fifth digit of the residue number takes the place of the insertion code, or pushes too.
        surplus = char.IsAsciiDigit(Columns.At(line, 23)) ? CountDigits(line, 27) : 0;
        // For residue 10000 the digits fill columns 23 to 27 and surplus is 1. If the point of x
        // still stands in column 35, the last digit only took the insertion code's place and
        // nothing moved. Otherwise one character is dropped, so that x is found in columns 31 to
        // 38 again.
        var place = IsPushed(line) ? line[surplus..] : line;

        // Fields up to the residue come from line, those from x on from place; mixing them up
        // would shift values in pushed lines. With a surplus, column 27 belongs to the residue
        // number, so there is no insertion code to read.
        var atom = new Content.AtomRecord
        {
            lineNumber = lineNumber,
            isHetAtom = isHet,
            atomSerialNumber = serial,
            atomName = Text(line, 12, 16),
            atomAlternateLocation = Text(line, 17, 17),
            residueName = Text(line, 18, 20),
            chainIdentifier = Text(line, 22, 22),
            residueSerialNumber = Serial(line, 23, 26 + surplus),
            residueInsertionCode = surplus == 0 ? Text(line, 27, 27) : "",
            atomX = Coordinate.Parse(Columns.Of(place, 31, 38)),
            atomY = Coordinate.Parse(Columns.Of(place, 39, 46)),
            atomZ = Coordinate.Parse(Columns.Of(place, 47, 54)),
            occupancy = Columns.Of(place, 55, 60) is { IsEmpty: false } occupancy ? occupancy.FastParseFloat() : 1,
            bfactor = Float(place, 61, 66),
            segmentIdentifier = Text(place, 73, 76),
        };
        if (atom.residueName == "") atom.residueName = "LIG";

        // Files from before 1996 have an entry code and a line number in these columns, and neither element nor charge.
        var element = Columns.Of(place, 77, 78);
        // A letter here shows that the columns hold an element, and only then is the charge read:
        // "2-" gives -2, "2+" or a lone "2" gives 2. Without a letter the element is worked out
        // from the atom's name.
        if (!element.IsEmpty && char.IsAsciiLetter(element[0]))
        {
            atom.elementSymbol = Texts.Get(element);
            if (Columns.Of(place, 79, 80) is [>= '0' and <= '9', ..] and var charge)
                atom.formalCharge = charge is [_, '-'] ? '0' - charge[0] : charge[0] - '0';
        }
        else atom.elementSymbol = Texts.Get(Utils.AtomNameToElement(atom.atomName));
        return atom;
    }

    /// <summary>
    /// A bare TER line is enough: its fields are then empty or 0.
    /// </summary>
    Content.TerRecord recordTer(ReadOnlySpan<char> line, int lineNumber) => new()
    {
        lineNumber = lineNumber,
        atomSerialNumber = Serial(line, 7, 11),
        residueName = Text(line, 18, 20),
        chainIdentifier = Text(line, 22, 22),
        residueSerialNumber = Serial(line, 23, 26),
        residueInsertionCode = Text(line, 27, 27),
    };

    Content.CompndRecord recordCompnd(ReadOnlySpan<char> line, int lineNumber) => new()
    {
        lineNumber = lineNumber,
        num = Int(line, 7, 10),
        text = Text(line, 11, 80),
    };

    /// <summary>
    /// The text has no last column and keeps its leading blanks, so tables in remarks stay aligned.
    /// The number stays a text, as TitleSection looks remarks up by keys such as "465".
    /// </summary>
    Content.RemarkRecord recordRemark(ReadOnlySpan<char> line, int lineNumber) => new()
    {
        lineNumber = lineNumber,
        num = Text(line, 7, 10),
        text = From(line, 12).ToString(),
    };

    /// <summary>
    /// Residue numbers go through Serial, so that a helix in a large file names its ends by the
    /// same numbers as the atoms do.
    /// </summary>
    Content.HelixRecord recordHelix(ReadOnlySpan<char> line, int lineNumber) => new()
    {
        lineNumber = lineNumber,
        helixSerialNumber = Int(line, 8, 10),
        helixId = Text(line, 12, 14),
        residue1Name = Text(line, 16, 18),
        residue1ChainId = Text(line, 20, 20),
        residue1SerialNumber = Serial(line, 22, 25),
        residue1InsertionCode = Text(line, 26, 26),
        residue2Name = Text(line, 28, 30),
        residue2ChainId = Text(line, 32, 32),
        residue2SerialNumber = Serial(line, 34, 37),
        residue2InsertionCode = Text(line, 38, 38),
        helixClass = Int(line, 39, 40),
        helixComment = Text(line, 41, 70),
        helixLength = Int(line, 72, 76),
    };

    Content.SheetRecord recordSheet(ReadOnlySpan<char> line, int lineNumber) => new()
    {
        lineNumber = lineNumber,
        strandId = Int(line, 8, 10),
        sheetId = Text(line, 12, 14),
        strandCount = Int(line, 15, 16),
        residue1ChainId = Text(line, 22, 22),
        residue1SerialNumber = Serial(line, 23, 26),
        residue2ChainId = Text(line, 33, 33),
        residue2SerialNumber = Serial(line, 34, 37),
    };

    /// <summary>
    /// Here row is the 1 of CRYST1, not a row of a matrix.
    /// </summary>
    Content.CrystRecord recordCryst(ReadOnlySpan<char> line, int lineNumber) => new()
    {
        lineNumber = lineNumber,
        row = Int(line, 6, 6),
        a = Float(line, 7, 15),
        b = Float(line, 16, 24),
        c = Float(line, 25, 33),
        alpha = Float(line, 34, 40),
        beta = Float(line, 41, 47),
        gamma = Float(line, 48, 54),
        spaceGroup = Text(line, 56, 66),
        zValue = Int(line, 67, 70),
    };

    /// <summary>
    /// The shift does not follow the three factors directly: columns 41 to 45 are passed over. The
    /// same holds for SCALE and MTRIX.
    /// </summary>
    Content.OrigxRecord recordOrigx(ReadOnlySpan<char> line, int lineNumber) => new()
    {
        lineNumber = lineNumber,
        row = Int(line, 6, 6),
        on1 = Float(line, 11, 20),
        on2 = Float(line, 21, 30),
        on3 = Float(line, 31, 40),
        tn = Float(line, 46, 55),
    };

    Content.ScaleRecord recordScale(ReadOnlySpan<char> line, int lineNumber) => new()
    {
        lineNumber = lineNumber,
        row = Int(line, 6, 6),
        sn1 = Float(line, 11, 20),
        sn2 = Float(line, 21, 30),
        sn3 = Float(line, 31, 40),
        un = Float(line, 46, 55),
    };

    /// <summary>
    /// Here serial tells which matrix the row belongs to, as a file may have several.
    /// </summary>
    Content.MtrixRecord recordMtrix(ReadOnlySpan<char> line, int lineNumber) => new()
    {
        lineNumber = lineNumber,
        row = Int(line, 6, 6),
        serial = Int(line, 8, 10),
        mn1 = Float(line, 11, 20),
        mn2 = Float(line, 21, 30),
        mn3 = Float(line, 31, 40),
        vn = Float(line, 46, 55),
        iGiven = Int(line, 60, 60),
    };

    /// <summary>Whether x lies further right than its columns, which end with three decimals.</summary>
    static bool IsPushed(ReadOnlySpan<char> line) => Columns.At(line, 35) != '.' && line.Length > 35;

    /// <summary>
    /// Gives 0 when there is no digit in the first column, which callers take as "nothing too
    /// long".
    /// </summary>
    static int CountDigits(ReadOnlySpan<char> line, int first)
    {
        int column = first;
        while (char.IsAsciiDigit(Columns.At(line, column))) column++;
        return column - first;
    }

    string Text(ReadOnlySpan<char> line, int first, int last) => Texts.Get(Columns.Of(line, first, last));

    static int Int(ReadOnlySpan<char> line, int first, int last) => Columns.Of(line, first, last).FastParseInt();

    static float Float(ReadOnlySpan<char> line, int first, int last) => Columns.Of(line, first, last).FastParseFloat();

    /// <summary>The rest of the line from a column on, without the blanks that pad it.</summary>
    static ReadOnlySpan<char> From(ReadOnlySpan<char> line, int first) => line[Math.Min(first - 1, line.Length)..].TrimEnd();

    /// <summary>
    /// The number of an atom or residue. Where its columns are too narrow, many programs go on in base 36: A0000 follows 99999.
    /// </summary>
    static int Serial(ReadOnlySpan<char> line, int first, int last)
    {
        var field = Columns.Of(line, first, last);
        if (field.IsEmpty || !char.IsAsciiLetter(field[0])) return field.FastParseInt();

        // After the loop, for n characters, leading is 36 to the power n - 1 and decimals is 10 to
        // the power n.
        int value = 0, leading = 1, decimals = 1;
        for (int i = 0; i < field.Length; i++)
        {
            // Any other character means that this is no base 36 number, so the field is read as a
            // plain one.
            if (!char.IsAsciiLetterOrDigit(field[i])) return field.FastParseInt();
            value = value * 36 + (char.IsAsciiDigit(field[i]) ? field[i] - '0' : (field[i] | 0x20) - 'a' + 10);
            if (i > 0) leading *= 36;
            decimals *= 10;
        }
        // Upper-case letters come first, lower-case ones follow after Z.
        return value - 10 * leading + decimals + (char.IsAsciiLetterLower(field[0]) ? 26 * leading : 0);
    }
}
