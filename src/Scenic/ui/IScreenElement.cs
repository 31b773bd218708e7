namespace Scenic;

/// <summary>Something that a canvas shows. The canvas tells it, before it is drawn, what the things around it do to it.</summary>
internal interface IScreenElement
{
    /// <summary>Whether it stops the pointer.</summary>
    bool IsTarget { get; }

    /// <param name="opacity">What the groups around it leave of its own.</param>
    /// <param name="clip">The part of the canvas in which it shows, as minimum and maximum; zero shows all.</param>
    void Fit(float opacity, Vector4 clip);
}
