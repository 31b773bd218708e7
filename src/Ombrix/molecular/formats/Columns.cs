namespace Ombrix.Molecular.Formats;

/// <summary>
/// Fields in fixed columns, counted from 1 and including the last, as format descriptions have them. A line may end early.
/// </summary>
static class Columns
{
    /// <summary>What stands in the columns, without the blanks around it.</summary>
    public static ReadOnlySpan<char> Of(ReadOnlySpan<char> line, int first, int last)
    {
        int start = first - 1, end = Math.Min(last, line.Length);
        while (start < end && line[start] <= ' ') start++;
        while (start < end && line[end - 1] <= ' ') end--;
        return start < end ? line[start..end] : default;
    }
}
