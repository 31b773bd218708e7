namespace Ombrix.Molecular.Formats;

/// <summary>Logs the lines that a reader can't use. Where every line is bad, the first ones and their number say enough.</summary>
sealed class SkippedLines(string title)
{
    const int Logged = 20;

    int _count;

    public void Add(int lineNumber, string reason)
    {
        if (_count++ < Logged) Logs.error(title, $"line {lineNumber + 1}: {reason}");
    }

    public void Finish()
    {
        if (_count > Logged) Logs.error(title, $"{_count} lines were skipped in all");
    }
}
