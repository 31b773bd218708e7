/*
 * Checks where cameras put things, in which order and into what they render, and what happens when
 * one can't. The base class gives each test a camera at the origin that looks along z and clears
 * to black; AddCamera adds more. Most tests set up the cameras, run a frame through Middle, and
 * read a pixel. Cameras with a lower Depth render first, so a picture that another camera shows
 * must come from a lower one or be rendered on demand.
 */
namespace Scenic.Tests;

public sealed class CameraTests : DrawingTest
{
    [Theory]                                                    // in the camera's space; x, y and depth as the picture has them
    [InlineData(0, 0, 0.5f, 0, 0, 0)]
    [InlineData(0, 0, 100, 0, 0, 1)]
    [InlineData(10, 0, 10, 1, 0, 0.954774f)]
    [InlineData(0, -10, 10, 0, -1, 0.954774f)]
    public void A_projection_puts_right_right_up_up_and_near_before_far(float x, float y, float z, float pictureX, float pictureY, float depth)
    {
        (Camera.FieldOfView, Camera.Near, Camera.Far) = (90, 0.5f, 100);
        // The camera stands at the origin, so world and camera space are the same. With a field of
        // view of 90 degrees the edge at depth 10 is 10 units out, which gives 1. Depth is 100 /
        // 99.5 * (1 - 0.5 / 10) = 0.954774, so it runs from 0 at Near to 1 at Far.
        var projected = Vector4.Transform(new Vector3(x, y, z), Camera.View * Camera.Projection);
        Assert.Equal(new Vector3(pictureX, pictureY, depth), new Vector3(projected.X, projected.Y, projected.Z) / projected.W, (a, b) => Vector3.Distance(a, b) < 1e-4f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Screen_and_world_points_lead_to_each_other(bool orthographic)
    {
        Camera.IsOrthographic = orthographic;
        Camera.Transform.Position = new(3, 1, -4);
        Camera.Transform.Euler = new(10, 70, 5);
        // Given in the camera's own space: a little right and down, 3 units ahead.
        var point = Camera.Transform.Point(new(0.7f, -0.4f, 3));
        var onScreen = Camera.WorldToScreen(point);
        // Z is the depth along the camera's forward axis, not the distance, which would be about
        // 3.11 here.
        Assert.Equal(3, onScreen.Z, 1e-4f);
        Assert.InRange(Vector3.Distance(point, Camera.ScreenToWorld(onScreen)), 0, 1e-4f);
        var ray = Camera.ScreenRay(new(onScreen.X, onScreen.Y));
        // Going along the ray by the point's distance from its origin must reach the point, so the
        // direction has to have length one. The origin is taken from the ray, as parallel rays
        // don't all start at one place.
        Assert.InRange(Vector3.Distance(point, ray.At(Vector3.Distance(point, ray.Origin))), 0, 1e-3f);
    }

    [Fact]
    public void A_drawn_thing_appears_where_the_camera_says()
    {
        var quad = Show(Primitives.Quad, Color.Red, z: 6);
        // Off the middle in both directions, so that a mirrored picture can't pass.
        quad.Transform.Position = new(1.1f, -0.8f, 6);
        var place = Camera.WorldToScreen(quad.Transform.Position);
        World.Step();
        Assert.Equal((Color32)Color.Red, PixelOf(Graphics.Screen, (int)place.X, (int)place.Y));
        // The same place counted from the other edge must be empty, which would fail if the rows
        // were upside down.
        Assert.Equal((Color32)Color.Black, PixelOf(Graphics.Screen, (int)place.X, Size - (int)place.Y));
    }

    [Fact]
    public void Cameras_render_by_depth_and_see_the_layers_of_their_mask()
    {
        Show(Primitives.Quad, Color.Red);
        // Farther away than the red quad, so with a shared depth buffer it would stay hidden.
        Show(Primitives.Quad, Color.Blue, z: 4).Object.Layer = 7;
        // Clears only the depth and sees only layer 7, so it adds the blue quad on top of what the
        // first camera has drawn.
        var over = AddCamera();
        (over.Depth, over.Clear, over.CullingMask) = (1, CameraClear.Depth, 1u << 7);
        Camera.CullingMask = ~(1u << 7);
        Assert.Equal((Color32)Color.Blue, Middle());
        // Now it renders first, and the other camera's clear wipes out its blue.
        over.Depth = -1;
        Assert.Equal((Color32)Color.Red, Middle());
    }

    [Fact]
    public void A_camera_films_into_a_texture_that_another_shows_in_the_same_frame()
    {
        using var film = new RenderTexture(32, 32, samples: 4);
        var screen = new Material("Unlit");
        screen.Set("_BaseMap", film);
        Show(Primitives.Quad, Color.White, material: screen);
        // Stands behind the main camera and faces the one that films, so green can reach the
        // screen only through the film.
        Show(Primitives.Quad, Color.Green, z: -2).Transform.Euler = new(0, 180, 0);
        // Looks backwards and has the lower depth, so the film is filled before the main camera
        // shows it in the same frame.
        var filming = AddCamera();
        filming.Transform.Euler = new(0, 180, 0);
        (filming.Depth, filming.Target) = (-1, film);
        Assert.Equal((Color32)Color.Green, Middle());
    }

    [Fact]
    public void A_camera_that_is_switched_off_renders_on_demand()
    {
        using var picture = new RenderTexture(8, 8);
        var quad = Show(Primitives.Quad, Color.Red);
        (Camera.Enabled, Camera.Target) = (false, picture);
        // The camera is off, so this frame doesn't fill the picture; Render does.
        World.Step();
        Camera.Render();
        Assert.Equal((Color32)Color.Red, PixelOf(picture, 4, 4));
        quad.Color = Color.Blue;
        // A whole frame passes with the quad already blue, yet the picture must keep the red of
        // the last Render.
        World.Step();
        Assert.Equal((Color32)Color.Red, PixelOf(picture, 4, 4));
    }

    /// <summary>
    /// Renders its Eye just before another camera draws the object it sits on, so the film is up to
    /// date when the object shows it.
    /// </summary>
    private sealed class Mirror : Component
    {
        /// <summary>
        /// Must be set before the first frame; OnBeforeRender uses it without a check.
        /// </summary>
        public Camera? Eye;

        protected internal override void OnBeforeRender(Camera camera)
        {
            // Skipped for Eye's own rendering, which could otherwise lead back here without end.
            if (camera != Eye) Eye!.Render();
        }
    }

    [Fact]
    public void A_camera_renders_for_another_that_is_about_to()
    {
        using var film = new RenderTexture(8, 8);
        var eye = AddCamera();
        (eye.Enabled, eye.Target, eye.Transform.Euler) = (false, film, new(0, 180, 0));
        Show(Primitives.Quad, Color.Green, z: -2).Transform.Euler = new(0, 180, 0);
        var screen = new Material("Unlit");
        screen.Set("_BaseMap", film);
        Show(Primitives.Quad, Color.White, material: screen).Object.AddComponent<Mirror>().Eye = eye;
        Assert.Equal((Color32)Color.Green, Middle());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void Glass_shows_what_is_solid_behind_it_as_it_changed_it(int samples)
    {
        Graphics.Samples = samples;
        using var behind = new RenderTexture(16, 16, depth: false);
        var glass = new Material("UnlitTransparent");
        glass.Set("_BaseMap", behind);
        // Three layers: solid red at the back, nearly opaque green before it, and the glass in
        // front, which covers only the middle of the screen.
        Show(Primitives.Quad, Color.Red, z: 3).Transform.LocalScale = new(5);
        Show(Primitives.Quad, Color.Green.WithAlpha(0.9f), z: 2.5f, material: new Material("UnlitTransparent")).Transform.LocalScale = new(5);
        Show(Primitives.Quad, Color.White, material: glass);
        // Runs after the solid things and before the transparent ones, so the copy holds the red
        // and not yet the green.
        Camera.SolidsDrawn += picture => Graphics.Blit(picture, behind);
        Assert.Equal((Color32)Color.Red, Middle());
        // This far right the glass has ended, and 0.9 green over red leaves 0.1 red.
        AssertNear(new(0.1f, 0.9f, 0), Middle(right: 28));
        Assert.Same(Camera, World.MainCamera);
    }

    [Fact]
    public void A_camera_that_cant_render_is_reported_and_the_others_do()
    {
        var film = new RenderTexture(8, 8);
        // A target that is already disposed makes one camera fail; a near plane at 0, which allows
        // no perspective projection, makes the other fail.
        film.Dispose();
        Camera lost = AddCamera(), blind = AddCamera();
        (lost.Depth, lost.Target) = (-1, film);
        (blind.Depth, blind.Near) = (-2, 0);
        Show(Primitives.Quad, Color.Red);
        // Both failing cameras come before the good one and must not stop it, and each reports in
        // each frame, not just once. Clearing the list also keeps the base class from failing the
        // test at the end.
        for (int frame = 1; frame <= 2; frame++)
        {
            Assert.Equal((Color32)Color.Red, Middle());
            Assert.Equal(2, Messages.Count);
            Messages.Clear();
        }
    }

    [Fact]
    public void The_sky_stands_behind_everything()
    {
        Camera.Clear = CameraClear.Sky;
        // All three parts get one colour, so it doesn't matter which of them the camera looks at.
        Graphics.Sky.Set("_Horizon", Color.Green);
        Graphics.Sky.Set("_Above", Color.Green);
        Graphics.Sky.Set("_Below", Color.Green);
        // Too small at this distance to show. Enlarged a thousand times it fills the middle, and
        // must hide the sky although it is 900 units away.
        var quad = Show(Primitives.Quad, Color.Red, z: 900);
        AssertNear(Color.Green, Middle());
        quad.Transform.LocalScale = new(1000);
        AssertNear(Color.Red, Middle());
    }
}
