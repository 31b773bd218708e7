using Scenic;

namespace Gallery.Pages;

/// <summary>One camera films the scene from the side, and the scene shows its picture on a screen.</summary>
sealed class CameraIntoTexture : Page
{
    public override int Place => 30;

    public override void Build()
    {
        AddCamera(new(0, 1.6f, -9), new(0, 0.5f, 0));
        Material lit = new("Lit"), screen = new("Unlit");
        Add(Primitives.Plane, new(0, -1, 0), lit, new(0.7f, 0.72f, 0.74f)).Transform.LocalScale = new(2000, 1, 2000);
        Add(Primitives.Cube, new(-2.9f, -0.4f, 0), lit, new(0.9f, 0.4f, 0.35f)).Transform.LocalEuler = new(0, 30, 0);
        Add(Primitives.Sphere, new(-1.7f, -0.5f, 0.8f), lit, new(0.35f, 0.7f, 0.5f));

        var film = new RenderTexture(960, 600, samples: 4);
        var filming = AddCamera(new(-5.5f, 1, -3.2f), new(-2.2f, -0.4f, 0.3f));
        filming.Depth = -1;                                    // before the camera that shows the film
        filming.Target = film;

        screen.Set("_BaseMap", film);
        Add(Primitives.Quad, new(1.5f, 0.75f, 0), screen, Color.White).Transform.LocalScale = new(4, 2.5f, 1);
        Add(Primitives.Cube, new(1.5f, 0.75f, 0.07f), lit, new(0.2f, 0.22f, 0.25f)).Transform.LocalScale = new(4.16f, 2.66f, 0.1f);
    }
}
