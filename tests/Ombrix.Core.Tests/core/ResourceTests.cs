/*
 * Checks how Resource finds texts, icons, materials, fonts and assets made in code, what it keeps
 * for the next call and what it warns about. The constructor first writes small files under the
 * data path, which is ready because the stage is created before it. Most tests then ask twice and
 * compare the objects, or compare the complete log, so one warning too many fails them too.
 */
namespace Ombrix.Core.Tests;

public sealed class ResourceTests : IDisposable
{
    private const string Square = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><rect width="8" height="8" fill="#f00"/></svg>""";

    private readonly Stage _stage = new();

    public ResourceTests()
    {
        Put("texts/Steps/First.txt", "step");
        Put("tables/Elements.csv", "H,C");
        Put("icons/MenuIcons/Trash.svg", Square);
        // Lies beside the MenuIcons folder, not in it, and is green so that its pixels can't be
        // confused with those of Trash.
        Put("icons/Lens.svg", Square.Replace("#f00", "#0f0"));
    }

    public void Dispose() => _stage.Dispose();

    private static void Put(string path, string content)
    {
        string file = IO.Path.Combine(File.Path.dataPath, path);
        IO.Directory.CreateDirectory(IO.Path.GetDirectoryName(file)!);
        IO.File.WriteAllText(file, content);
    }

    /// <summary>
    /// Paths go without an extension but need their folder, so "First" alone isn't found, and two
    /// dots don't lead to another kind of file. Text and binary each warn, which makes two lines.
    /// </summary>
    [Theory]
    [InlineData("Steps/First", "step")]
    [InlineData("Elements", "H,C")]
    [InlineData("First", null)]
    [InlineData("../icons/Lens", null)]
    public void Texts_are_found_by_their_path(string path, string? content)
    {
        Assert.Equal(content, Resource.text(path));
        Assert.Equal(content?.Length, Resource.binary(path)?.Length);
        if (content == null) Assert.Equal(Enumerable.Repeat($"Warning|Ombrix.Core|Text file not found: {path}", 2), _stage.Logged);
    }

    [Fact]
    public void Icons_of_an_atlas_share_its_texture_and_others_are_found_with_a_warning()
    {
        var trash = Resource.iconSprite("MenuIcons", "Trash")!;
        Assert.Same(trash, Resource.iconSprite("MenuIcons", "Trash"));
        // The pixel in column 5 of row 5, counted in the texture of the whole atlas.
        Assert.Equal<Color32>(Color.Red, trash.Texture.Get<Color32>()[trash.Texture.Width * 5 + 5]);
        Assert.Empty(_stage.Logged);

        // Asking the wrong atlas still gives the icon, with a warning. An unknown icon in an
        // unknown atlas gives null and two warnings, one for each.
        Assert.Equal<Color32>(Color.Green, Resource.iconSprite("MenuIcons", "Lens")!.Texture.Get<Color32>()[0]);
        Assert.Same(Resource.iconTexture("Trash"), Resource.iconTexture("AllIcons/Trash"));
        Assert.Null(Resource.iconSprite("NoIcons", "Nothing"));
        Assert.Equal(
        [
            "Warning|Ombrix.Core|Sprite Lens is not in sprite atlas MenuIcons",
            "Warning|Ombrix.Core|SpriteAtlas not found: NoIcons",
            "Warning|Ombrix.Core|Sprite not found Nothing",
        ], _stage.Logged);
    }

    [Fact]
    public void A_material_is_made_once_for_each_look()
    {
        var red = Resource.iconMaterial("Lens", Color.Red);
        Assert.NotNull(red);
        // So small a difference in colour counts as the same look, so the material is shared.
        // Another third argument or another lighting makes a new one.
        Assert.Same(red, Resource.iconMaterial("Lens", new Color(0.99999f, 0, 0)));
        Assert.NotSame(red, Resource.iconMaterial("Lens", Color.Red, 0.4f));
        Assert.NotSame(Resource.imageMaterial("Lens", Color.Red), Resource.imageMaterial("Lens", Color.Red, unlit: false));
        Assert.Null(Resource.imageMaterial("Nothing", Color.Red));

        Assert.Null(Resource.material("Nothing"));
        // The second request gives null again but adds no second warning.
        Assert.Null(Resource.material("Nothing"));
        Assert.Equal(["Warning|Ombrix.Core|Material not found: Nothing"], _stage.Logged);
    }

    /// <summary>
    /// No test creates this class or hands it over, so Resource has to find it by its base type.
    /// One path holds two assets here, told apart by their kind.
    /// </summary>
    private sealed class Bell : PackagedAssets
    {
        public Bell()
        {
            Add("Bell", () => new AudioClip("Bell", 100));
            Add("Bell", Primitives.Sphere.Copy);
        }
    }

    [Fact]
    public void What_is_made_in_code_is_found_by_its_path_and_kind()
    {
        // The function given to Add makes a new object on each run, so getting the same one twice
        // shows that the first is kept.
        Assert.Same(Resource.audioClip("Bell"), Resource.audioClip("Bell"));
        Assert.Same(Resource.meshes("Bell")![0], Resource.meshes("Bell")![0]);
        Assert.Null(Resource.material("Bell"));
    }

    [Fact]
    public void A_font_is_found_by_the_name_of_its_asset()
    {
        Assert.NotNull(Resource.fontAsset("LiberationSans SDF"));
        // The folder before the name makes no difference, and the asset's name leads to the same
        // font as its family name.
        Assert.Same(Font.Find("Liberation Sans"), Resource.fontAsset("Fonts & Materials/LiberationSans SDF"));
        Assert.Null(Resource.fontAsset("NoSuchFont SDF"));
    }

    [Fact]
    public void A_notice_that_is_missing_is_an_error_and_the_others_are_logged()
    {
        // The second package borrows a text of this class as its notice. The first has none, which
        // gives the warning of the text search and then the error, and the second must still be
        // logged.
        Packages.LogPackages([new("Lost", [Packages.ELicenses.MIT], "licenses/Lost"), new("Known", [Packages.ELicenses.MIT], "Steps/First")]);
        Assert.Equal(
        [
            "Warning|Ombrix.Core|Text file not found: licenses/Lost",
            "Error|License|Lost could not be found at location:\nlicenses/Lost",
            "Debug|License|Known which is distributed under the following license:\nstep",
        ], _stage.Logged);
    }
}
