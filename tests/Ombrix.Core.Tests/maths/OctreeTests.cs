/*
 * Compares the octrees with plain searches over the same data. Point trees are filled with several
 * clouds and asked for spheres, while the box tree goes through a long random series of moves and
 * removals next to a dictionary that mirrors it. Smaller tests fix the order of results, the limit
 * on their number, equal hash codes and positions that are not finite. Random data comes from
 * fixed seeds, so a failure repeats on the next run.
 */
using Ombrix.Maths;
using Scenic;

namespace Ombrix.Core.Tests;

public class OctreeTests
{
    /// <summary>
    /// Passed as the largest number of results, so that a search isn't cut short and its count can
    /// be compared with the full one.
    /// </summary>
    private const int All = int.MaxValue;

    // Gridded points lie on the shared faces of the cubes and exactly at the radius; the others wander far
    // from the first cube, so that the tree grows both ways.
    public static readonly TheoryData<string, Vector3[]> Clouds = new()
    {
        { "random", Scatter(3000, 40) },
        { "wide", Scatter(500, 1e7f) },
        { "grid", [.. from x in Enumerable.Range(-8, 16) from y in Enumerable.Range(-8, 16) from z in Enumerable.Range(-8, 16) select new Vector3(x, y, z) * 4] },
        { "heaps", [.. Scatter(40, 50).SelectMany(p => Enumerable.Repeat(p, 30))] },
        { "neighbouring floats", [.. Enumerable.Range(0, 200).Select(i => new Vector3(MathF.BitIncrement(100 + i / 8), 100 + i % 3 * 7.63e-6f, i % 5))] },
    };

    [Theory, MemberData(nameof(Clouds))]
    public void Spheres_find_what_a_plain_search_finds(string cloud, Vector3[] points)
    {
        var tree = new OctreePoints<int>();
        var legacy = new OctreePointsLegacy<int>(new(5, 0, 0), new(80, 60, 40), 4);
        // This tree gets the points in one call and the legacy one gets them singly, so both ways
        // of filling are held to the same answers.
        tree.AddRange([.. Enumerable.Range(0, points.Length)], points);
        for (int i = 0; i < points.Length; i++) legacy.Add(i, points[i]);

        float[] radii = cloud == "wide" ? [0, 1e5f, 5e6f] : [0, 4, 12.5f];
        foreach (float radius in radii)
            for (int i = 0; i < points.Length; i += 37)
            {
                // The step of 37 is odd, so i % 2 alternates. Every second centre is moved by the
                // radius along x, which puts its own point on the surface: with radius 4 the
                // squared distance on the grid is exactly 16, and 16 <= 16 must count as found.
                var center = points[i] + new Vector3(radius, 0, 0) * (i % 2);
                var expected = Enumerable.Range(0, points.Length).Where(j => Vector3.DistanceSquared(center, points[j]) <= radius * radius).ToHashSet();
                List<int> found = [], legacyFound = [];
                // The count is checked apart from the set, because a point reported twice would
                // vanish in ToHashSet but not in the returned number.
                Assert.Equal(expected.Count, tree.Nearby(center, radius, found, All));
                Assert.Equal(expected.Count, legacy.Nearby(center, radius, legacyFound, All));
                Assert.Equal(expected, found.ToHashSet());
                Assert.Equal(expected, legacyFound.ToHashSet());
            }
    }

    [Fact]
    public void Boxes_are_found_after_moves_and_removals_as_a_plain_search_finds_them()
    {
        var random = new System.Random(5);
        // Whole numbers make touching faces common, and a size may be 0 on any axis, so flat and
        // empty boxes are searched too.
        Bounds Box() => new(new Vector3(random.Next(-20, 60), random.Next(-20, 60), random.Next(-90, 60)), new Vector3(random.Next(0, 9), random.Next(0, 9), random.Next(0, 9)));
        var tree = new OctreeBounds<object>();
        var plain = new Dictionary<object, Bounds>();
        var things = Enumerable.Range(0, 2000).Select(i => new object()).ToArray();
        for (int step = 0; step < 12000; step++)
        {
            var thing = things[random.Next(things.Length)];
            if (random.Next(4) == 0)
            {
                // The thing may not be in the tree at this moment; removing it must then do
                // nothing, as with the dictionary.
                tree.Remove(thing);
                plain.Remove(thing);
            }
            else tree.Move(thing, plain[thing] = Box());
            if (step == 6000)
            {
                // Many at once: the tree lays itself out anew.
                Bounds[] boxes = [.. things.Select(one => plain[one] = Box())];
                // Many of the things are already in the tree. They must get their new box and not
                // a second entry. Step 6000 is a multiple of 50, so the result is searched in this
                // same step.
                tree.AddRange(things, boxes);
            }
            if (step % 50 != 0) continue;

            var query = Box();
            var found = new HashSet<object>();
            int count = tree.Nearby(query, found, All);
            Assert.Equal(plain.Where(p => p.Value.Intersects(query)).Select(p => p.Key).ToHashSet(), found);
            Assert.Equal(found.Count, count);
        }
    }

    // Equal hash codes say nothing about equality: both of these must survive a split.
    private sealed class Twin { public override int GetHashCode() => 7; }

    [Fact]
    public void Things_with_equal_hash_codes_stay_apart()
    {
        var tree = new OctreePoints<Twin>();
        var twins = Enumerable.Range(0, 20).Select(_ => new Twin()).ToArray();
        for (int i = 0; i < twins.Length; i++) tree.Add(twins[i], new Vector3(i, 0, 0));
        tree.Remove(twins[3]);
        // Passing null for the list asks for the number alone. Of 20 twins at x = 0 to 19, only
        // the removed one may be missing.
        Assert.Equal(19, tree.Nearby(Vector3.Zero, 100, null, All));
    }

    [Fact]
    public void A_search_for_a_few_gets_the_first_in_the_order_of_the_octants()
    {
        var tree = new OctreePoints<string>();
        foreach (var (name, point) in new (string, Vector3)[]
        {
            ("+++", new(9, 9, 9)), ("++-", new(9, 9, -9)), ("-++", new(-9, 9, 9)), ("---", new(-9, -9, -9)), ("+--", new(9, -9, -9)),
            ("+-+", new(9, -9, 9)), ("--+", new(-9, -9, 9)), ("-+-", new(-9, 9, -9)), ("centre", Vector3.Zero), ("lower face", new(0, 9, -9)),
        }) tree.Add(name, point);

        // The leftover entry shows that Nearby empties the list before it fills it; NearbyAppend
        // below keeps what is there.
        var found = new List<string> { "gone" };
        Assert.Equal(10, tree.Nearby(Vector3.Zero, 20, found, All));
        // A coordinate of 0 belongs to the lower side: "centre" follows "---" and "lower face"
        // follows "-+-", in the order they were added.
        Assert.Equal(["---", "centre", "--+", "-+-", "lower face", "+--", "-++", "++-", "+-+", "+++"], found);
        // The limit keeps the first three in octant order, not the nearest three; "centre" is
        // nearest and still comes second.
        Assert.Equal(3, tree.Nearby(Vector3.Zero, 20, found, 3));
        Assert.Equal(["---", "centre", "--+"], found);
        Assert.Equal(0, tree.NearbyAppend(Vector3.Zero, 20, found, 0));
        Assert.Equal(3, found.Count);
    }

    [Fact]
    public void Places_beyond_reach_do_no_harm_and_can_be_left_again()
    {
        var tree = new OctreePoints<int>();
        for (int i = 0; i < 50; i++) tree.Add(i, new Vector3(i % 2 == 0 ? float.NaN : float.PositiveInfinity, 0, 0));
        for (int i = 50; i < 100; i++) tree.Add(i, new Vector3(i, i, i));
        Assert.Equal(50, tree.Nearby(Vector3.Zero, 1000, null, All));
        // Adding a known key again moves it, so the count becomes 100 and not 150.
        for (int i = 0; i < 50; i++) tree.Add(i, new Vector3(i, i, i));
        Assert.Equal(100, tree.Nearby(Vector3.Zero, 1000, null, All));
        tree.Clear();
        Assert.Equal(0, tree.Nearby(Vector3.Zero, 1000, null, All));
    }

    private static Vector3[] Scatter(int count, float size)
    {
        // The unequal offsets make the cloud lopsided about the origin: with size 40, x runs from
        // -12 to 28 but y from -24 to 16.
        var random = new System.Random(1);
        return [.. Enumerable.Range(0, count).Select(_ => new Vector3(random.NextSingle() - 0.3f, random.NextSingle() - 0.6f, random.NextSingle() - 0.5f) * size)];
    }
}
