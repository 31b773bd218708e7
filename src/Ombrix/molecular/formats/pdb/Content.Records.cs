/*
 * Holds the fields of single lines, as Parser cuts them from their columns; Content collects all
 * but the remarks in lists. The records check nothing themselves. Structured later makes a complex
 * from the atoms, helices and strands. The name in type lacks the digit that the file has in
 * CRYST1, ORIGX1, SCALE1 or MTRIX1; that digit is kept in row.
 */
namespace Ombrix.Molecular.Formats.PDB;

// The records bear the names and the order of the format's own description. Empty columns give empty texts and zeros.
public sealed partial class Content
{
    public abstract class Record
    {
        /// <summary>The record's name, as the file has it in its first columns.</summary>
        public abstract string type { get; }
        /// <summary>The 0-based line in the file.</summary>
        public int lineNumber;
    }

    /// <summary>
    /// Not all values stand in the line as they are here. Parser gives an empty residue name the
    /// text LIG, an empty occupancy the value 1 and an empty chain a made-up name. It sets
    /// modelNumber last, from its own count of models, and Structured groups the atoms by it.
    /// </summary>
    public sealed class AtomRecord : Record
    {
        public override string type => isHetAtom ? "HETATM" : "ATOM";
        public string atomName = "", atomAlternateLocation = "", residueName = "", chainIdentifier = "", residueInsertionCode = "";
        public string segmentIdentifier = "", elementSymbol = "";
        public int atomSerialNumber, residueSerialNumber, formalCharge, modelNumber;
        public float atomX, atomY, atomZ, occupancy, bfactor;
        public bool isHetAtom;
    }

    public sealed class TerRecord : Record
    {
        public override string type => "TER";
        public string residueName = "", chainIdentifier = "", residueInsertionCode = "";
        public int atomSerialNumber, residueSerialNumber;
    }

    public sealed class CompndRecord : Record
    {
        public override string type => "COMPND";
        public int num;
        public string text = "";
    }

    /// <summary>
    /// Only carries a remark from recordRemark to the parser's Remarks. There num is the key, so it
    /// stays a text.
    /// </summary>
    public sealed class RemarkRecord : Record
    {
        public override string type => "REMARK";
        public string num = "", text = "";
    }

    public sealed class HelixRecord : Record
    {
        public override string type => "HELIX";
        public string helixId = "", helixComment = "";
        public string residue1Name = "", residue1ChainId = "", residue1InsertionCode = "";
        public string residue2Name = "", residue2ChainId = "", residue2InsertionCode = "";
        public int helixSerialNumber, residue1SerialNumber, residue2SerialNumber, helixClass, helixLength;
    }

    /// <summary>One strand of a sheet.</summary>
    public sealed class SheetRecord : Record
    {
        public override string type => "SHEET";
        public string sheetId = "", residue1ChainId = "", residue2ChainId = "";
        public int strandId, strandCount, residue1SerialNumber, residue2SerialNumber;
    }

    /// <summary>The unit cell: lengths in ångström, angles in degrees.</summary>
    public sealed class CrystRecord : Record
    {
        public override string type => "CRYST";
        public string spaceGroup = "";
        public int row, zValue;
        public float a, b, c, alpha, beta, gamma;
    }

    /// <summary>
    /// One row of a matrix with its shift tn. It takes three records, with row 1 to 3, to make the
    /// whole.
    /// </summary>
    public sealed class OrigxRecord : Record
    {
        public override string type => "ORIGX";
        public int row;
        public float on1, on2, on3, tn;
    }

    public sealed class ScaleRecord : Record
    {
        public override string type => "SCALE";
        public int row;
        public float sn1, sn2, sn3, un;
    }

    public sealed class MtrixRecord : Record
    {
        public override string type => "MTRIX";
        public int row, serial, iGiven;
        public float mn1, mn2, mn3, vn;
    }
}
