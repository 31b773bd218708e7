/*
 * Checks the tags that keep complexes of the same name apart: a number for duplicates and letters
 * for split pieces. The generators look at the names already in use and return the next free tag,
 * which CompileFullComplexName puts in braces.
 */
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Tests;

public class NameGeneratorTests
{
    [Theory]
    [InlineData(0, "", "1ABC")]
    [InlineData(-1, null, "1ABC")]
    [InlineData(2, "", "1ABC {2}")]
    [InlineData(0, "b", "1ABC {b}")]
    [InlineData(2, "b", "1ABC {2-b}")]
    public void Tags_stand_in_braces(int index, string? split, string name) => Assert.Equal(name, NameGenerator.CompileFullComplexName("1ABC", index, split));

    [Fact]
    public void Duplicates_are_counted()
    {
        ComplexName name = new("1ABC");
        ComplexName[] workspace = [new("1ABC"), new("1ABC", 7, "a"), new("2XYZ", 9)];
        // Index 7 does not count because its split tag differs, so the next after 0 is 1.
        Assert.Equal(1, NameGenerator.GenerateIndexTag(name, workspace, isLoading: false));
        Assert.Equal(2, NameGenerator.GenerateIndexTag(name, workspace, isLoading: false, [new("1ABC", 1)]));
        // Outside loading, the extra names alone do not make a duplicate; while loading, they do.
        Assert.Equal(0, NameGenerator.GenerateIndexTag(name, [], isLoading: false, [new("1ABC", 1)]));
        Assert.Equal(2, NameGenerator.GenerateIndexTag(name, [], isLoading: true, [new("1ABC", 1)]));

        // The highest index under the new name is 9, so 10 follows.
        Assert.Equal(10, NameGenerator.UpdateIndexTag(name, "2XYZ", workspace));
        Assert.Equal(0, NameGenerator.UpdateIndexTag(name, "3NEW", workspace));
    }

    [Fact]
    public void Pieces_get_the_next_letters()
    {
        Assert.Equal("a", NameGenerator.GenerateSplitTag(new("1ABC"), [new("1ABC")]));
        // The x belongs to index 1 and is ignored, so c follows b.
        Assert.Equal("c", NameGenerator.GenerateSplitTag(new("1ABC", 0, "a"), [new("1ABC", 0, "b"), new("1ABC", 0, "a"), new("1ABC", 1, "x")]));
        Assert.Equal("zb", NameGenerator.GenerateSplitTag(new("1ABC"), [new("1ABC", 0, "za"), new("1ABC", 0, "z")]));
        // After z a letter is appended; nothing is carried over.
        Assert.Equal("zza", NameGenerator.IncrementSplitTag("zz"));
    }
}
