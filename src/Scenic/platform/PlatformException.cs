namespace Scenic;

/// <summary>The system refused a window, a context, a dialog or the like.</summary>
public sealed class PlatformException(string message) : Exception(message);
