/*
 * Pins the name hash, which multiplies by 31 and adds each character, wrapping on overflow, and
 * its low 16 bits in CachedString.
 */
namespace Ombrix.Core.Tests;

public class NameHashTests
{
    [Theory]
    [InlineData("", 0)]
    [InlineData("a", 97)]
    [InlineData("Room", 2553083)]
    [InlineData("presenter", -921943384)]
    [InlineData("é", 233)]
    public void The_name_hash_is_the_one_peers_speak(string name, int hash)
    {
        Assert.Equal(hash, name.GetOmbrixHashCode());
        Assert.Equal((ushort)(hash & 0xFFFF), new CachedString(name).GetHash16());
    }
}
