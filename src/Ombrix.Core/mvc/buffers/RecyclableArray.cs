namespace Ombrix.Core.Buffers;

/// <summary>An array of which only the first <see cref="Size"/> elements mean something.</summary>
public sealed class RecyclableArray<T>(int size)
{
    private readonly T[] _Array = new T[size];
    private int _Size;

    public int Capacity => _Array.Length;

    public int Size
    {
        get => _Size;
        set => _Size = value <= Capacity ? value : throw new ArgumentException("Size cannot be bigger than capacity");
    }

    /// <summary>The whole array, unused elements included.</summary>
    public T[] GetArray() => _Array;
}
