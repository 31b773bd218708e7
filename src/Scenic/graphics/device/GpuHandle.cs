namespace Scenic;

internal enum GpuKind { Buffer, Texture, Framebuffer, Renderbuffer, VertexArray, Program }

/// <summary>
/// The name of one thing on the GPU, and the duty to free it. Owners dispose it on the main thread;
/// one that was forgotten is freed by its device at the next frame, since a finaliser must not call OpenGL.
/// </summary>
internal sealed class GpuHandle(GraphicsDevice device, GpuKind kind, uint name) : IDisposable
{
    private bool _freed;

    public GraphicsDevice Device => device;
    public uint Name => name;

    public void Dispose()
    {
        if (_freed) return;
        _freed = true;
        device.Free(kind, name);
        GC.SuppressFinalize(this);
    }

    ~GpuHandle() => device.FreeLater(kind, name);
}
