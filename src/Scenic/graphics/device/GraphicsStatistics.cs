namespace Scenic;

/// <summary>What drawing cost since the frame began.</summary>
public sealed class GraphicsStatistics
{
    public int DrawCalls { get; internal set; }
    public long Instances { get; internal set; }

    /// <summary>Uploads into structured buffers, the engine's own list of objects included.</summary>
    public int BufferUploads { get; internal set; }

    internal void Reset() => (DrawCalls, Instances, BufferUploads) = (0, 0, 0);
}
