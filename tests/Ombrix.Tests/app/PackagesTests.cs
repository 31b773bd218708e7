/*
 * Holds the packages that ship against the lists of packages with notices. The lists come from
 * Packages, the shipped ones from walking the dependency graph in the deps.json beside the tests.
 */
using System.Text.Json;

namespace Ombrix.Tests;

public class PackagesTests
{
    [Fact]
    public void Every_package_that_ships_has_its_notice()
    {
        using var world = new World();
        using var _ = world.Enter();
        var named = Packages.s_CorePackages.Concat(Packages.s_MenuwrightPackages).ToList();
        Assert.All(named, package => Assert.NotNull(Resource.text(package.licensePath)));

        var families = named.SelectMany(package => package.name.Split(", ")).ToList();
        var shipped = PackagesBelow("Ombrix");
        // A walk that found nothing would let the next check pass.
        Assert.Contains("SkiaSharp", shipped);
        // A listed name covers each package whose name starts with it.
        Assert.Equal([], shipped.Where(package => !families.Exists(package.StartsWith)));
    }

    /// <summary>The packages that a project of ours brings with it, directly or not.</summary>
    private static HashSet<string> PackagesBelow(string project)
    {
        using var list = JsonDocument.Parse(IO.File.ReadAllText(IO.Path.Combine(AppContext.BaseDirectory, "Ombrix.Tests.deps.json")));
        // Keys read "name/version", but dependencies are looked up by name alone.
        var libraries = list.RootElement.GetProperty("targets").EnumerateObject().Last().Value.EnumerateObject()
            .ToDictionary(library => library.Name.Split('/')[0], library => library.Value);
        var packages = new HashSet<string>();
        Visit(project);
        return packages;

        void Visit(string name)
        {
            if (!libraries.TryGetValue(name, out var library)) return;
            // Our own projects are walked through without being collected. A package met before
            // ends the walk here, as Add returns false.
            if (!name.StartsWith("Ombrix") && name != "Scenic" && !packages.Add(name)) return;
            if (!library.TryGetProperty("dependencies", out var needed)) return;
            foreach (var package in needed.EnumerateObject()) Visit(package.Name);
        }
    }
}
