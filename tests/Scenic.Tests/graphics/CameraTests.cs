namespace Scenic.Tests;

public sealed class CameraTests : DrawingTest
{
    [Fact]
    public void A_quad_before_the_camera_is_seen_and_one_behind_is_not()
    {
        var quad = Show(Primitives.Quad, new(0, 0, 3), Color.Red);
        Assert.Equal((Color32)Color.Red, Middle());
        quad.Transform.Position = new(0, 0, -3);
        Assert.Equal((Color32)Color.Black, Middle());
    }
}
