namespace Ombrix.Molecular.Formats;

/// <summary>Logs the lines that a reader can't use. Where every line is bad, the first ones and their number say enough.</summary>
sealed class SkippedLines(string title, string channel = "Default")
{
    const int Logged = 20;

    int _count;

    /// <summary>The first of them with its number from 1 on, and why it was skipped.</summary>
    public string? First { get; private set; }

    public void Add(int lineNumber, string reason)
    {
        string line = $"line {lineNumber + 1}: {reason}";
        First ??= line;
        if (_count++ < Logged) Logs.errorOnChannelNoReport(channel, title, line);
    }

    public void Finish()
    {
        if (_count > Logged) Logs.errorOnChannelNoReport(channel, title, $"{_count} lines were skipped in all");
    }
}
