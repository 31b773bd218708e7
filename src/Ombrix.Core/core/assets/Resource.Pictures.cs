namespace Ombrix.Core;

// Icons and images, as sprites, as textures and as materials that show them.
public static partial class Resource
{
    private const int IconPixels = 256;                       // of the side of an icon with a texture of its own

    private static readonly ShaderProperty s_BaseMap = "_BaseMap", s_BaseColor = "_BaseColor", s_Cutoff = "_Cutoff", s_Unlit = "_Unlit";

    /// <summary>An icon from a folder of icons that share a texture. One from elsewhere has a texture of its own, and gives a warning.</summary>
    public static Sprite? iconSprite(string atlasPath, string spriteName)
    {
        var atlas = s_Caches.Value.spriteAtlas.get(atlasPath, () => OrWarn(SpriteAtlas.Open(atlasPath), "SpriteAtlas not found:", atlasPath));
        if (atlas?.Find(spriteName) is { } packed) return packed;

        var sprite = OrWarn(iconSprite(spriteName), "Sprite not found", spriteName);
        if (sprite != null) Logs.warningOnChannel(Channel, "Sprite", spriteName, "is not in sprite atlas", atlasPath);
        return sprite;
    }

    public static Sprite? iconSprite(string spriteName) => iconTexture(spriteName) is { } texture ? new Sprite(texture) : null;

    public static Texture2D? iconTexture(string iconName) =>
        s_Caches.Value.files.FindPicture(iconName) is { } file ? s_Caches.Value.textures.get(file, () => Read(file)) : null;

    /// <summary>Shows an icon in the colour, where it is more opaque than the cutoff.</summary>
    public static Material? iconMaterial(string iconName, Color color, float cutoff = 0.5f) =>
        s_Caches.Value.iconMaterials.get((iconName, TextOf(color), cutoff), () => Show(iconName, color, cutoff, true, "IconShader"));

    /// <summary>Shows an image tinted by the colour, as it is or in the light of the scene.</summary>
    public static Material? imageMaterial(string imageName, Color color, float cutoff = 0.5f, bool unlit = true) =>
        s_Caches.Value.imageMaterials.get((imageName, TextOf(color), cutoff, unlit), () => Show(imageName, color, cutoff, unlit, "ImageShader"));

    private static Texture2D? Read(string file) => file.EndsWith(".svg")
        ? Pictures.DrawSvg(IO.File.ReadAllText(file), IconPixels)
        : Pictures.Decode(IO.File.ReadAllBytes(file), mipmaps: true);

    private static Material? Show(string picture, Color color, float cutoff, bool unlit, string name)
    {
        if (iconTexture(picture) is not { } texture || material("ImageViewMaterialTransparent") is not { } original) return null;
        var shown = new Material(original) { Name = $"{name}:{picture}:{TextOf(color)}" };
        shown.Set(s_BaseMap, texture);
        shown.Set(s_BaseColor, color);
        shown.Set(s_Cutoff, cutoff);
        shown.Set(s_Unlit, unlit);
        return shown;
    }

    // Colours that differ less than anybody can see share a material.
    private static string TextOf(Color color) => $"RGBA({color.R:F3}, {color.G:F3}, {color.B:F3}, {color.A:F3})";
}
