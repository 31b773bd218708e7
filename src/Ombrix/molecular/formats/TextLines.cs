using System.Text;

namespace Ombrix.Molecular.Formats;

/// <summary>
/// Reads a text file line by line without making a string of each. Lines end with "\n", "\r\n" or "\r"; the text is UTF-8.
/// </summary>
sealed class TextLines(IO.TextReader reader) : IDisposable
{
    /// <summary>No format has longer lines. A file without line ends would otherwise be read into memory whole.</summary>
    const int Longest = 1 << 20;

    char[] _buffer = new char[1 << 16];
    int _start, _end;
    bool _isAtEnd, _skipsLineFeed;

    public TextLines(string path) : this(new IO.StreamReader(path, Encoding.UTF8, detectEncodingFromByteOrderMarks: true, bufferSize: 1 << 16)) { }

    /// <summary>What is made from a file's lines. Null, with the error and an entry in the log, when the file can't be read.</summary>
    public static T? TryRead<T>(string path, string errorTitle, Func<TextLines, T> read, out Exception? error) where T : class
    {
        error = null;
        try
        {
            using var lines = new TextLines(Core.File.Path.absolute(path));
            return read(lines);
        }
        catch (Exception e) when (e is IO.IOException or IO.InvalidDataException or UnauthorizedAccessException or ArgumentException)
        {
            Logs.exception(errorTitle, path, e);
            error = e;
            return null;
        }
    }

    /// <summary>The 0-based number of the line read last.</summary>
    public int Number { get; private set; } = -1;

    /// <summary>Reads the next line; its characters are valid until the next call.</summary>
    public bool Next(out ReadOnlySpan<char> line)
    {
        int searched = 0;
        while (true)
        {
            var text = _buffer.AsSpan(_start, _end - _start);
            if (_skipsLineFeed && text.Length > 0)
            {
                _skipsLineFeed = false;
                if (text[0] == '\n')
                {
                    _start++;
                    continue;
                }
            }

            int found = text[searched..].IndexOfAny('\n', '\r');
            if (found >= 0)
            {
                line = text[..(searched + found)];
                _skipsLineFeed = text[line.Length] == '\r';
                _start += line.Length + 1;
                Number++;
                return true;
            }

            searched = text.Length;
            if (Fill()) continue;
            line = text;
            _start = _end;
            if (line.IsEmpty) return false;
            Number++;
            return true;
        }
    }

    bool Fill()
    {
        if (_isAtEnd) return false;
        int rest = _end - _start;
        if (rest == _buffer.Length)
        {
            if (rest >= Longest) throw new IO.InvalidDataException($"line {Number + 2} has more than {Longest} characters: this is no text file");
            Array.Resize(ref _buffer, rest * 2);
        }
        else if (_start > 0) _buffer.AsSpan(_start, rest).CopyTo(_buffer);
        _start = 0;
        int read = reader.Read(_buffer, rest, _buffer.Length - rest);
        _end = rest + read;
        _isAtEnd = read == 0;
        return !_isAtEnd;
    }

    public void Dispose() => reader.Dispose();
}
