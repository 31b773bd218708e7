namespace Ombrix.Serialization.CrossSerializer;

/// <summary>Reads one message in place, from the start of an array. What follows the last value read is ignored.</summary>
public class ContextDeserialization(byte[] data, byte[]? versionTable) : MessageContext(versionTable), IContextDeserialization
{
    private int _position;
    private long _elements;

    public int Remaining => data.Length - _position;

    public ReadOnlySpan<byte> Take(long count)
    {
        if ((ulong)count > (ulong)Remaining) throw EndOfData(count);
        var taken = data.AsSpan(_position, (int)count);
        _position += (int)count;
        return taken;
    }

    public void ExpectElements(int count)
    {
        _elements += count;
        if (count > Remaining || _elements > data.Length)
            throw new IO.EndOfStreamException($"{count} elements were announced before byte {_position}, but the data ends at byte {data.Length}.");
    }

    /// <summary>Takes over the versions of a table that was itself read from the input.</summary>
    public void SetVersionTable(byte[] versionTable) => VersionTable = versionTable;

    private IO.EndOfStreamException EndOfData(long count) =>
        new($"{count} bytes were expected at byte {_position}, but the data ends at byte {data.Length}.");
}
