using System.Text.RegularExpressions;

namespace Ombrix.Core;

/// <summary>
/// What comes with the program, by resource path: texts, tables, icons and images from their folders under <c>assets/</c>,
/// and what is made in code, see <see cref="PackagedAssets"/> and <see cref="ITemplate"/>. Nearly all of it is shared:
/// who wants to change a mesh or a material takes a copy. What is missing gives null. For the main thread.
/// </summary>
public static partial class Resource
{
    private const string Channel = "Ombrix.Core";

    private sealed class Caches
    {
        public readonly AssetFiles files = new();
        public readonly Cache<List<Mesh>?> meshes = new();
        public readonly Cache<SpriteAtlas?> spriteAtlas = new();
        public readonly Cache<Texture2D?> textures = new();
        public readonly Cache<Material?> materials = new(), shaderMaterials = new(), iconMaterials = new(), imageMaterials = new();
        public readonly Cache<Template?> prefabs = new();
        public readonly Cache<AudioClip?> audioClips = new();
    }

    private static readonly WorldLocal<Caches> s_Caches = new(() => new());

    public static string? text(string path) => FindText(path) is { } file ? IO.File.ReadAllText(file) : null;

    public static byte[]? binary(string path) => FindText(path) is { } file ? IO.File.ReadAllBytes(file) : null;

    public static List<Mesh>? meshes(string path) => s_Caches.Value.meshes.get(path, () =>
    {
        try
        {
            return OrWarn(PackagedAssets.Make<Mesh>(path), "Mesh file not found:", path) is { } mesh ? [mesh] : null;
        }
        catch (Exception error)
        {
            Logs.error("Could not load meshes", path, error);
            return null;
        }
    });

    public static Shader? shader(string name) => OrWarn(Shader.Find(name), "Shader not found:", name);

    public static Material? shaderMaterial(string name) => s_Caches.Value.shaderMaterials.get(name, () =>
        OrWarn(shader(name) is { } found ? new Material(found) : null, "Shader material not found", name));

    public static Material? material(string path) => s_Caches.Value.materials.get(path, () =>
        OrWarn(PackagedAssets.Make<Material>(path), "Material not found:", path));

    public static AudioClip? audioClip(string path) => s_Caches.Value.audioClips.get(path, () =>
        OrWarn(PackagedAssets.Make<AudioClip>(path), "Audio clip not found", path));

    public static Template? prefab(string path) => s_Caches.Value.prefabs.get(path, () =>
        OrWarn(Template.Find(path), "Prefab not found:", path));

    /// <summary>The system's font that an asset name such as "LiberationSans SDF" stands for.</summary>
    public static Font? fontAsset(string fontName)
    {
        string family = IO.Path.GetFileName(fontName).Replace(" SDF", "");
        return Font.Find(family) ?? Font.Find(Regex.Replace(family, "(?<=[a-z])(?=[A-Z])", " "));
    }

    public static Mesh DeepCopy(Mesh mesh) => mesh.Copy();

    public static Material DeepCopy(Material material) => new(material);

    private static string? FindText(string path) => OrWarn(s_Caches.Value.files.FindText(path), "Text file not found:", path);

    private static T? OrWarn<T>(T? found, string warning, string name) where T : class
    {
        if (found == null) Logs.warningOnChannel(Channel, warning, name);
        return found;
    }
}
