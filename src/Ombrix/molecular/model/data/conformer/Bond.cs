namespace Ombrix.Molecular.Structure.Data.Conformer;

/// <summary>Whether a bond exists, and its order, in each conformer.</summary>
public sealed class Bond
{
    readonly bool[] _Exists;
    readonly byte[] _Orders;

    /// <summary>Takes the arrays as they are, without copying.</summary>
    public Bond(bool[] exists, byte[] orders)
    {
        if (exists.Length == 0) throw new ArgumentException("Conformer has empty buffers");
        if (orders.Length != exists.Length) throw new ArgumentException("Conformer buffers must have the same size");
        (_Exists, _Orders) = (exists, orders);
    }

    public Bond(Bond other) : this([.. other._Exists], [.. other._Orders]) { }

    public bool[] GetExists() => _Exists;
    public byte[] GetOrders() => _Orders;

    public void SetOrder(int conformer, byte order) => _Orders[conformer] = order;
}
