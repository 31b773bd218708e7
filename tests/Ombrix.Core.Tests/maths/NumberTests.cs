/*
 * Checks number helpers: stable hashes, tolerant rounding, byte order, hexagon coordinates, box
 * unions, unique ids and random ranges. The hash values are written out as constants, so any
 * change to the algorithm shows up here. The id test needs an entered World and then draws ids
 * from many threads at once. The chance test repeats its draws, as a single one would prove
 * little.
 */
using Ombrix.Maths;

namespace Ombrix.Core.Tests;

public class NumberTests
{
    /// <summary>
    /// These numbers must not follow a changed algorithm: a hash computed elsewhere would no longer
    /// match. Null and the empty string have different hashes.
    /// </summary>
    [Theory]
    [InlineData(1969867510231691311, "ab")]
    [InlineData(704815189790596815, null)]
    [InlineData(5770321479951058979, "")]
    public void A_password_has_the_same_hash_on_every_device(long hash, string? password) =>
        Assert.Equal(hash, Hashing.FancyCheapHashing([password]));

    [Fact]
    public void Hashes_of_whole_and_broken_blocks_stay_as_they_are()
    {
        // An empty list has a hash of its own, and a fifth number after the first four changes the
        // result.
        Assert.Equal(-4223565761371077620, Hashing.FancyCheapHashing(new List<int>()));
        Assert.Equal(-8515516227880379558, Hashing.FancyCheapHashing(new List<int> { 1, 2, 3, 4 }));
        Assert.Equal(-2031254793022832086, Hashing.FancyCheapHashing(new List<int> { 1, 2, 3, 4, -1 }));
    }

    [Fact]
    public void Rounding_forgives_the_last_digit()
    {
        // The neighbours of 1 are about 6e-8 below and 1.2e-7 above, and both count as 1. Below 3
        // the gap is about 2.4e-7, more than the tolerance, so the result is 2.
        Assert.Equal(1, Float.FloorWithEpsilon(MathF.BitDecrement(1)));
        Assert.Equal(1, Float.CeilWithEpsilon(MathF.BitIncrement(1)));
        Assert.Equal(2, Float.FloorWithEpsilon(MathF.BitDecrement(3)));
        Assert.False(Float.EqualsWithEpsilon(float.NaN, float.NaN));
    }

    [Fact]
    public void Bytes_are_turned_round_whatever_the_number_means()
    {
        Assert.Equal(0x44332211, Conversion.ReverseEndian(0x11223344));
        float oddNaN = Conversion.IntToFloatBitwise(0x7FC12345);
        // The bits are compared because NaN never equals itself. The pattern must survive two
        // reversals, including the part a calculation might alter.
        Assert.Equal(0x7FC12345, Conversion.FloatToIntBitwise(Conversion.ReverseEndian(Conversion.ReverseEndian(oddNaN))));
    }

    [Fact]
    public void Hexagons_and_points_belong_together()
    {
        Assert.Equal(new Vector2(0.8660254f, 1.5f), Coordinates.Hex2Cartesian(0, 1, 1));
        Assert.Equal(new Vector2(0.12200846f, 0.33333334f), Coordinates.Cartesian2Hex(0.5f, 0.5f, 1));
        // The point is turned into hexagon coordinates and must give back 3 and -2, with a
        // negative coordinate and a size other than 1.
        var there = Coordinates.Hex2Cartesian(3, -2, 0.7f);
        Assert.True(Vector2.Distance(new(3, -2), Coordinates.Cartesian2Hex(there.X, there.Y, 0.7f)) < 1e-5f);
    }

    [Fact]
    public void Boxes_without_any_size_are_left_out_of_a_union()
    {
        // This box spans 2 to 3 in x and y but has no depth. It still counts, whereas the box at
        // 99 has no size on any axis and would stretch the union far out.
        var flat = new Bounds(new(2.5f), new(1, 1, 0));
        Assert.Equal(Bounds.FromMinMax(new(0), new(3, 3, 2.5f)), Bounding.combine([new(new(0.5f), new(1)), new(new(99), new(0)), flat]));
        Assert.Equal(default, Bounding.combine([new(new(99), new(0))]));
    }

    [Fact]
    public void Ids_go_on_after_the_highest_one_seen_and_never_repeat()
    {
        using var _ = new World().Enter();
        Assert.Equal(1, Utils.unique());
        // A found id raises the counter but never lowers it, so the later 5 has no effect and 1001
        // follows.
        Utils.foundUnique(1000);
        Utils.foundUnique(5);
        Assert.Equal(1001, Utils.unique());

        long[] ids = new long[20_000];
        Parallel.For(0, ids.Length, i =>
        {
            ids[i] = Utils.unique();
            // Every tenth round raises the counter slightly ahead while other threads draw from
            // it. Reading and raising must be one atomic step, or two threads could get the same
            // id.
            if (i % 10 == 0) Utils.foundUnique(ids[i] + 3);
        });
        Assert.Equal(ids.Length, ids.Distinct().Count());
    }

    [Fact]
    public void Chance_stays_in_its_range()
    {
        // The upper bound is exclusive, so -2 to 1 gives -2, -1 or 0. The widest range spans 2^32
        // - 1 values, more than an int can count.
        Assert.All(Enumerable.Range(0, 1000), _ => Assert.InRange(Random.intBetween(-2, 1), -2, 0));
        Assert.All(Enumerable.Range(0, 1000), _ => Assert.InRange(Random.intBetween(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue - 1));
        // An upper bound at or below the lower one gives the lower bound instead of an exception.
        Assert.Equal((5, 3, 5f), (Random.intBetween(5, 2), Random.intBetween(3, 3), Random.floatBetween(5, 2)));
        // The remainder is never negative here: -1 gives 4, where the % operator of C# gives -1.
        Assert.Equal((4, 2, 0), (Utils.UnsignedMod(-1, 5), Utils.UnsignedMod(7, 5), Utils.UnsignedMod(-10, 5)));
    }
}
