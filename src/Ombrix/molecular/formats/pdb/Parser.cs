namespace Ombrix.Molecular.Formats.PDB;

/// <summary>Reads the lines of one file, in their order.</summary>
sealed partial class Parser
{
    readonly Content _content = new();
    readonly ModelReading _models = new();
    readonly SkippedLines _skipped = new("PDB Parsing error");
    readonly RemarkLines _remarks = new();

    public void Read(ReadOnlySpan<char> line, int lineNumber)
    {
        var type = Columns.RecordType(line, stackalloc char[6]);
        bool isInModel = _models.Follow(type);
        switch (type)
        {
            case "ATOM" or "HETATM":
                if (isInModel) ReadAtom(line, lineNumber, isHet: type is "HETATM");
                break;
            case "TER":
                if (isInModel) _content.ters.Add(recordTer(line, lineNumber));
                break;

            case "REMARK":
                var remark = recordRemark(line, lineNumber);
                _remarks.Add(remark.num, remark.text);
                break;
            case "COMPND":
                _content.compnds.Add(recordCompnd(line, lineNumber));
                _remarks.Add("COMPND", From(line, 11));
                break;
            case "HEADER" or "OBSLTE" or "TITLE" or "SPLIT" or "CAVEAT" or "SOURCE" or "KEYWDS" or "EXPDTA" or "MDLTYP"
                or "AUTHOR" or "REVDAT" or "SPRSDE" or "JRNL":
                _remarks.Add(type.ToString(), From(line, 11));
                break;

            case "HELIX": _content.helixs.Add(recordHelix(line, lineNumber)); break;
            case "SHEET": _content.sheets.Add(recordSheet(line, lineNumber)); break;
            case "CRYST1": _content.crysts.Add(recordCryst(line, lineNumber)); break;
            case "ORIGX1" or "ORIGX2" or "ORIGX3": _content.origxs.Add(recordOrigx(line, lineNumber)); break;
            case "SCALE1" or "SCALE2" or "SCALE3": _content.scales.Add(recordScale(line, lineNumber)); break;
            case "MTRIX1" or "MTRIX2" or "MTRIX3": _content.mtrixs.Add(recordMtrix(line, lineNumber)); break;
        }
    }

    public Content Finish()
    {
        _skipped.Finish();
        _content.FirstSkipped = _skipped.First;
        _remarks.CopyTo(_content.remarks);
        _content.ModelCount = _models.ModelCount;
        return _content;
    }

    void ReadAtom(ReadOnlySpan<char> line, int lineNumber, bool isHet)
    {
        var atom = recordAtom(line, lineNumber, isHet);
        if (!float.IsFinite(atom.atomX + atom.atomY + atom.atomZ) || line[..Math.Min(54, line.Length)].Contains('\t'))
        {
            _skipped.Add(lineNumber, "an atom needs three coordinates in columns 31 to 54");
            return;
        }
        if (atom.chainIdentifier == "") atom.chainIdentifier = ChainName(_models.ChainOfAtom(atom.residueSerialNumber, atom.segmentIdentifier));
        atom.modelNumber = _models.ModelOfAtom();
        _content.atoms.Add(atom);
    }

    /// <summary>A, B ... Z, AA, AB ... AZ, AAA and so on. Where a file has hundreds of such chains, a number is easier to read.</summary>
    string ChainName(int number) => _texts.Get(number < 260 ? new string('A', number / 26) + (char)('A' + number % 26) : $"A{number}");
}
