namespace Ombrix.Molecular.Formats;

/// <summary>Logs the lines that a reader can't use. Where every line is bad, the first ones and their number say enough.</summary>
sealed class SkippedLines(string title, string channel = "Default")
{
    const int Logged = 20;

    int _count;

    public void Add(int lineNumber, string reason)
    {
        if (_count++ < Logged) Logs.errorOnChannelNoReport(channel, title, $"line {lineNumber + 1}: {reason}");
    }

    public void Finish()
    {
        if (_count > Logged) Logs.errorOnChannelNoReport(channel, title, $"{_count} lines were skipped in all");
    }
}
