namespace Ombrix.Core.Buffers;

/// <summary>
/// The system's array pool with one thing added: it can let go of its idle arrays when memory runs low.
/// It keeps up to 50 arrays of each length from 16 to 1,048,576 elements. Any thread may rent and return.
/// </summary>
public sealed class ArrayPool<T> : System.Buffers.ArrayPool<T>
{
    public static new ArrayPool<T> Shared { get; } = new();

    private volatile System.Buffers.ArrayPool<T> _pool = Empty();

    public override T[] Rent(int minimumLength) => _pool.Rent(minimumLength);

    public override void Return(T[] array, bool clearArray = false) => _pool.Return(array, clearArray);

    /// <summary>Forgets every idle array. Those out with renters stay valid and are dropped when they come back.</summary>
    public void FreeMemory() => _pool = Empty();

    private static System.Buffers.ArrayPool<T> Empty() => Create(maxArrayLength: 1 << 20, maxArraysPerBucket: 50);
}
