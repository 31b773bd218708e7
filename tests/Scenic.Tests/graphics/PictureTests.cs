/*
 * Sends six pixels through PNG and back and expects them unchanged, even the blue hidden under an
 * alpha of 0; bytes that are no picture give null.
 */
namespace Scenic.Tests;

public class PictureTests
{
    [Fact]
    public void A_png_gives_back_the_picture_with_its_transparency()
    {
        var picture = new Texture2D(3, 2);
        Color32[] pixels = [new(255, 0, 0), new(0, 255, 0, 128), new(0, 0, 255, 0), new(1, 2, 3), new(250, 251, 252, 253), new(9, 9, 9)];
        picture.Set<Color32>(pixels);
        var back = Pictures.Decode(picture.EncodePng())!;
        Assert.Equal((3, 2), (back.Width, back.Height));
        Assert.Equal(pixels, back.Get<Color32>());
        Assert.Null(Pictures.Decode("no picture"u8));
    }
}
