namespace Scenic;

/// <summary>Something that a canvas shows. The canvas tells it, before it is drawn, what the things around it do to it.</summary>
internal interface IScreenElement
{
    /// <summary>Whether it stops the pointer.</summary>
    bool IsTarget { get; }

    /// <summary>What the groups around it leave of its opacity.</summary>
    float Opacity { set; }

    /// <summary>The part of the canvas in which it shows, as minimum and maximum; zero shows all.</summary>
    void SetClip(Vector4 clip);
}
