/*
 * Covers small value helpers: a time window buffer, keyed counters, a cache, list slices, averaged
 * rotations, number formatting and the byte layout of density maps. The tests are independent, and
 * only the buffer needs an entered World, whose steps supply the times of its entries. Several
 * tests pin the exact edge, such as an entry as old as the window or a slice that starts past the
 * end.
 */
namespace Ombrix.Core.Tests;

public class ValueTests
{
    [Fact]
    public void A_time_buffer_holds_the_values_of_its_window()
    {
        var world = new World();
        using var _ = world.Enter();
        var buffer = new TimeBuffer<int>(0.1);
        for (int frame = 1; frame <= 4; frame++)
        {
            world.Step(0.05f);
            buffer.Push(frame);
        }
        Assert.Equal([3, 4], buffer.Values());                    // the second is exactly as old as the window is long

        buffer.Clear();
        // Four values spread over 0.16 s lie 0.04 s apart. Ages 0, 0.04 and 0.08 fall within the
        // window of 0.1 s, and the one at 0.12 is left out.
        buffer.Push(7, times: 4, period: 0.16);
        Assert.Equal([7, 7, 7], buffer.Values());
    }

    [Fact]
    public void Keyed_counters_list_what_was_asked_for()
    {
        var counter = new Counter<string>();
        counter.Add("sent", 3);
        counter.Add("sent", -1);
        // Asking for an unknown key returns 0 and also registers it, which is why "lost" is listed
        // below.
        Assert.Equal((2, 0), (counter.Get("sent"), counter.Get("lost")));
        Assert.Equal(["sent", "lost"], counter.Keys());
    }

    [Fact]
    public void A_cache_makes_a_value_once_until_it_is_invalidated()
    {
        var cache = new Cache<int>();
        int made = 0;
        // The value is the number of times the factory has run, so two equal answers prove that
        // the second came from the cache.
        int Get() => cache.get("mesh", () => ++made);
        Assert.Equal((1, 1), (Get(), Get()));
        cache.invalidate("mesh");
        Assert.Equal(2, Get());
    }

    /// <summary>
    /// A length of 0 means up to the end of the list, not an empty part. A length that reaches too
    /// far is cut, and a start beyond the ten items gives an empty list.
    /// </summary>
    [Theory]
    [InlineData(8, 0, new[] { 8, 9 })]
    [InlineData(2, 3, new[] { 2, 3, 4 })]
    [InlineData(8, 5, new[] { 8, 9 })]
    [InlineData(12, 0, new int[0])]
    public void A_part_of_a_list_ends_with_the_list(int index, int length, int[] expected) =>
        Assert.Equal(expected, Enumerable.Range(0, 10).ToList().SubList(index, length));

    [Fact]
    public void Averages_of_rotations_weigh_each_alike()
    {
        Assert.Equal(Quaternion.Identity, new List<Quaternion>().Average());
        // Averaging step by step with halves would favour the last: 0 and 30 give 15, then 15 and
        // 60 give 37.5. Equal weights give 30.
        var mean = new[] { 0f, 30f, 60f }.Select(degrees => Rotations.About(Vector3.UnitY, degrees)).ToList().Average();
        Assert.Equal(30, Rotations.Angle(Quaternion.Identity, mean), 0.01);
    }

    [Fact]
    public void Numbers_read_as_people_and_statistics_expect()
    {
        // The values lie on both sides of the change from four to five digits, for either sign.
        foreach (int value in new[] { -10000, -9999, -1, 0, 9999, 10000 }) Assert.Equal(value.ToString(), value.FasterToString());
        // The hexadecimal digits come out lowest first, so the text is the reverse of the literal.
        Assert.Equal("87654321", Integers.HumanReadable(0x12345678));
        Assert.Equal("[NULL]", default(object).GetHashReadable());
        Assert.Equal([3, 4, 10], new[] { 999, 1000, int.MaxValue }.Select(Integers.NumberOfDigits));
    }

    [Fact]
    public void Density_maps_keep_their_stored_form()
    {
        float[] data = [1.5f, -0.15625f];                         // 3FC00000 and BE200000
        // Two low bytes of each float are dropped, then the highest bytes of all values are stored
        // together, followed by the second ones. Both samples have zeros in the dropped bytes, so
        // they return unchanged.
        byte[] stored = data.EncodeTransposition(2);
        Assert.Equal([0x3F, 0xBE, 0xC0, 0x20], stored);
        float[] read = new float[2];
        read.DecodeTransposition(stored, 2);
        Assert.Equal(data, read);

        // With nothing discarded every bit must survive, so these values use the low bytes too.
        float[] exact = [MathF.PI, float.MinValue];
        read.DecodeTransposition(exact.EncodeTransposition(0), 0);
        Assert.Equal(exact, read);
        // Two floats with two bytes kept need exactly 4 bytes, so 5 are refused.
        Assert.Equal("Shuffled data has incorrect length", Assert.Throws<ArgumentException>(() => read.DecodeTransposition(new byte[5], 2)).Message);
        Assert.Equal("Cannot discard 3 bytes", Assert.Throws<ArgumentException>(() => data.EncodeTransposition(3)).Message);
    }
}
