/*
 * Pins that box borders belong to the box: with full sizes of 2, centres 2 apart share the face at
 * x = 1.
 */
namespace Scenic.Tests;

public class BoundsTests
{
    [Fact]
    public void Boxes_that_touch_intersect_and_a_gap_separates_them()
    {
        var box = new Bounds(Vector3.Zero, Vector3.One * 2);
        Assert.True(box.Intersects(new Bounds(new(2, 0, 0), Vector3.One * 2)));
        Assert.False(box.Intersects(new Bounds(new(2.01f, 0, 0), Vector3.One * 2)));
        Assert.True(box.Contains(Vector3.One));
    }
}
