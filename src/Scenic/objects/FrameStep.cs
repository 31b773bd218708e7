namespace Scenic;

/// <summary>The steps of a frame, in their order.</summary>
public enum FrameStep { Input, Physics, Dispatch, FirstFrames, Frames, Render, Destruction }
