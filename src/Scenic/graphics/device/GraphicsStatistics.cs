namespace Scenic;

/// <summary>What drawing a frame cost, with all that was sent to the GPU since the frame before.</summary>
public record struct GraphicsStatistics
{
    public int DrawCalls { get; internal set; }

    /// <summary>Objects drawn from lists; indirect draws count their own.</summary>
    public long Instances { get; internal set; }

    /// <summary>Uploads into structured buffers. The engine makes one for a camera that draws meshes.</summary>
    public int BufferUploads { get; internal set; }
}
