using Scenic;

namespace Gallery.Pages;

/// <summary>See-through things show in the right order from every side: the farther ones through the nearer ones, solid ones always behind.</summary>
sealed class Transparency : Page
{
    public override int Place => 10;

    public override void Build()
    {
        AddCamera(new(0, 1.5f, -10), new(0, 0.1f, 0));
        Material solid = new("Lit"), clear = new("LitTransparent"), pane = new("UnlitTransparent");
        Add(Primitives.Sphere, new(-2.6f, 0, 1), solid, new(0.95f, 0.95f, 0.95f));
        Color[] colors = [new(0.9f, 0.25f, 0.25f, 0.45f), new(0.25f, 0.75f, 0.35f, 0.45f), new(0.25f, 0.45f, 0.95f, 0.45f)];
        for (int i = 0; i < 3; i++)
        {
            // Added near to far: the camera has to sort them.
            Add(Primitives.Quad, new(-3.1f + i * 0.5f, -0.3f + i * 0.3f, -1 + i * 0.5f), pane, colors[i]).Transform.LocalScale = new(1.3f);
            Add(Primitives.Sphere, new(0.4f + i * 0.5f, -0.2f + i * 0.25f, -1 + i), clear, colors[i]).Transform.LocalScale = new(1.6f);
        }

        // An overlay stands before everything, wherever it is.
        var overlay = new Material("Unlit") { Queue = RenderQueue.Overlay };
        overlay.Set("_ZTest", (int)Compare.Always);
        Add(Primitives.Cube, new(3.4f, 0.1f, 0), solid, new(0.75f, 0.78f, 0.82f)).Transform.LocalScale = new(1.6f);
        Add(Primitives.Sphere, new(3.4f, 0.1f, 2), overlay, new(1, 0.72f, 0.2f)).Transform.LocalScale = new(0.5f);
    }
}
