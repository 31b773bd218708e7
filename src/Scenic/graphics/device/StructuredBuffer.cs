using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>
/// An array of records that shaders read, and compute kernels write. Indirect draws take their arguments from one too.
/// It starts out zero. In a world without graphics it lives in memory, and reads back what was written.
/// </summary>
public sealed unsafe class StructuredBuffer : IDisposable
{
    private byte[]? _memory;
    private GpuHandle? _handle;

    public StructuredBuffer(int count, int stride)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(count);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(stride);
        (Count, Stride) = (count, stride);
    }

    public int Count { get; }

    /// <summary>The bytes of one record.</summary>
    public int Stride { get; }

    public bool IsDisposed { get; private set; }

    private int Size => checked(Count * Stride);

    /// <summary>Writes the records into the buffer, the first of them at this place, counted in records of this type.</summary>
    public void Set<T>(ReadOnlySpan<T> records, int first = 0) where T : unmanaged
    {
        int offset = OffsetOf<T>(first, records.Length);
        if (records.IsEmpty) return;
        var bytes = MemoryMarshal.AsBytes(records);
        if (GraphicsDevice.Current is { } device)
        {
            device.Gl.NamedBufferSubData(NameOn(device), offset, (nuint)bytes.Length, bytes);
            device.Cost.BufferUploads++;
        }
        else bytes.CopyTo((_memory ??= new byte[Size]).AsSpan(offset));
    }

    /// <summary>Reads records back, and waits for the GPU to have finished them.</summary>
    public void Get<T>(Span<T> records, int first = 0) where T : unmanaged
    {
        int offset = OffsetOf<T>(first, records.Length);
        if (records.IsEmpty) return;
        var bytes = MemoryMarshal.AsBytes(records);
        if (GraphicsDevice.Current is { } device)
        {
            uint name = NameOn(device);
            fixed (byte* start = bytes) device.Gl.GetNamedBufferSubData(name, offset, (nuint)bytes.Length, start);
        }
        else if (_memory == null) bytes.Clear();
        else _memory.AsSpan(offset, bytes.Length).CopyTo(bytes);
    }

    public void Dispose()
    {
        IsDisposed = true;
        _memory = null;
        _handle?.Dispose();
        _handle = null;
    }

    internal uint NameOn(GraphicsDevice device)
    {
        ObjectDisposedException.ThrowIf(IsDisposed, this);
        device.Check();
        if (_handle?.Device == device) return _handle.Name;
        if (_handle != null) throw new InvalidOperationException("This buffer's records live on another world's GPU.");

        uint name = device.Gl.CreateBuffer();
        fixed (byte* start = _memory) device.Gl.NamedBufferStorage(name, (nuint)Size, start, BufferStorageMask.DynamicStorageBit);
        if (_memory == null) device.Gl.ClearNamedBufferData(name, SizedInternalFormat.R8, PixelFormat.Red, PixelType.UnsignedByte, null);
        _memory = null;
        _handle = new(device, GpuKind.Buffer, name);
        return name;
    }

    private int OffsetOf<T>(int first, int count) where T : unmanaged
    {
        ObjectDisposedException.ThrowIf(IsDisposed, this);
        long start = (long)first * sizeof(T), end = start + (long)count * sizeof(T);
        if (first < 0 || end > Size)
            throw new ArgumentOutOfRangeException(nameof(first), $"Bytes {start} to {end} lie outside a buffer of {Size}.");
        return (int)start;
    }
}
