namespace Ombrix.Core.Buffers;

/// <summary>Lends arrays of exactly one length and keeps a limited number of idle ones. Any thread may rent and return.</summary>
public sealed class FixedArrayPool<T>(int arraySize, int maxArraysPerBucket)
{
    private readonly Stack<T[]> _idle = new(maxArraysPerBucket);

    public T[] Rent()
    {
        lock (_idle)
        {
            if (_idle.TryPop(out var array)) return array;
        }
        return new T[arraySize];
    }

    public void Return(T[] array, bool clearArray = false)
    {
        if (array?.Length != arraySize) throw new ArgumentException($"This pool lends arrays of {arraySize} elements, not of {array?.Length}.", nameof(array));
        if (clearArray) Array.Clear(array);
        lock (_idle)
        {
            if (_idle.Count < maxArraysPerBucket) _idle.Push(array);
        }
    }
}
