namespace Scenic;

/// <summary>What is drawn when. Numbers in between are fine: 3050 comes after 3000.</summary>
public static class RenderQueue
{
    /// <summary>Solid things, in the order that is quickest.</summary>
    public const int Opaque = 2000;

    /// <summary>See-through things, the farthest first. They begin at <see cref="FirstTransparent"/>, behind which the sky is drawn.</summary>
    public const int Transparent = 3000;

    public const int Overlay = 4000;

    internal const int FirstTransparent = 2501;
}
