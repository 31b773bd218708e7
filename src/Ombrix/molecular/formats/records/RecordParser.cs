namespace Ombrix.Molecular.Formats;

/// <summary>Reads a file of PDB-like records, one a line, in their order.</summary>
/// <param name="errorTitle">Begins the log's entries about lines that were skipped.</param>
abstract class RecordParser<TContent>(string errorTitle) where TContent : RecordContent, new()
{
    protected readonly TContent Content = new();
    protected readonly ModelReading Models = new();
    protected readonly SkippedLines Skipped = new(errorTitle);
    protected readonly RemarkLines Remarks = new();
    protected readonly ShortTexts Texts = new();

    /// <param name="type">The record's name.</param>
    /// <param name="isInModel">Whether atoms in this place belong to a model.</param>
    protected abstract void Read(ReadOnlySpan<char> type, ReadOnlySpan<char> line, int lineNumber, bool isInModel);

    public TContent Read(TextLines lines)
    {
        while (lines.Next(out var line)) Read(line, lines.Number);
        return Finish();
    }

    public TContent Read(string[] lines)
    {
        for (int i = 0; i < lines.Length; i++) Read(lines[i], i);
        return Finish();
    }

    void Read(ReadOnlySpan<char> line, int lineNumber)
    {
        var type = Columns.RecordType(line, stackalloc char[6]);
        Read(type, line, lineNumber, Models.Follow(type));
    }

    TContent Finish()
    {
        Skipped.Finish();
        Remarks.CopyTo(Content.remarks);
        (Content.ModelCount, Content.FirstSkipped) = (Models.ModelCount, Skipped.First);
        return Content;
    }
}
