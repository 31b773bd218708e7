namespace Ombrix.Molecular.Formats;

/// <summary>
/// Fields in fixed columns, counted from 1 and including the last, as format descriptions have them. A line may end early.
/// </summary>
static class Columns
{
    /// <summary>The name of a record, in capitals. In large files a number follows "ATOM" at once.</summary>
    /// <param name="capitals">Room for six characters.</param>
    public static ReadOnlySpan<char> RecordType(ReadOnlySpan<char> line, Span<char> capitals)
    {
        int length = line[..Math.Min(line.Length, capitals.Length)].ToUpperInvariant(capitals);
        var type = capitals[..length];
        return type is ['A', 'T', 'O', 'M', <= ' ', ..] ? "ATOM" : type.Trim();
    }

    /// <summary>The character in a column, a blank beyond the line's end.</summary>
    public static char At(ReadOnlySpan<char> line, int column) => column <= line.Length ? line[column - 1] : ' ';

    /// <summary>What stands in the columns, without the blanks around it.</summary>
    public static ReadOnlySpan<char> Of(ReadOnlySpan<char> line, int first, int last)
    {
        int start = first - 1, end = Math.Min(last, line.Length);
        while (start < end && line[start] <= ' ') start++;
        while (start < end && line[end - 1] <= ' ') end--;
        return start < end ? line[start..end] : default;
    }
}
