namespace Scenic;

/// <summary>A part of a texture to put on the screen. Its borders keep their size in pixels when it is stretched.</summary>
/// <param name="Pixels">The part, from the lower left corner.</param>
/// <param name="Border">The fixed margins: left, bottom, right and top.</param>
/// <param name="Scale">Texture pixels to a pixel of the screen.</param>
public sealed record Sprite(Texture2D Texture, Rect Pixels, Vector4 Border = default, float Scale = 1)
{
    public Sprite(Texture2D texture) : this(texture, new Rect(0, 0, texture.Width, texture.Height)) { }

    /// <summary>Where pixels of the part lie in the texture, as size and lower left corner.</summary>
    internal Vector4 Place(float x, float y, float width, float height)
    {
        float w = Texture.Width, h = Texture.Height;
        return new(width / w, height / h, (Pixels.X + x) / w, (Pixels.Y + y) / h);
    }
}
