namespace Ombrix.Core;

public static class Textures
{
    /// <summary>
    /// The picture in another size, drawn by the GPU. To less than half its size it stays smooth only if it has mipmaps. For the main thread.
    /// </summary>
    public static Texture2D Scale(this Texture2D tex, int width, int height, TextureFilter mode = TextureFilter.Linear)
    {
        var graphics = World.Current?.Graphics ?? throw new InvalidOperationException("Scaling a picture needs a world with graphics.");
        using var target = new RenderTexture(width, height, tex.Format, depth: false);
        tex.Filter = mode;
        graphics.Blit(tex, target);
        return target.Read();
    }
}
