/*
 * Draws five waving ribbons and one with sharp corners through LineRenderer, and three boxes
 * through the debug shapes. The ribbons are set up once in Build, whereas the Boxes component
 * issues its shapes again in each OnBeforeRender.
 */
using Scenic;

namespace Gallery.Pages;

/// <summary>Ribbons that face the camera, and the shapes for developers: thin lines, boxes and filled boxes.</summary>
sealed class Lines : Page
{
    public override int Place => 50;

    public override void Build()
    {
        AddCamera(new(0, 0.6f, -9), Vector3.Zero);
        var material = new Material("UnlitTransparent");
        for (int i = 0; i < 5; i++)
        {
            var line = new SceneObject("Line").AddComponent<LineRenderer>();
            line.Material = material;
            line.StartWidth = 0.02f + i * 0.02f;
            line.EndWidth = 0.01f;
            line.StartColor = new Color(0.9f, 0.3f + i * 0.12f, 0.25f);
            line.EndColor = new Color(0.2f, 0.45f, 0.9f, 0.2f);
            // The 90 points run from x = -4.3 to about -0.3, which leaves the right side free for
            // the corners and boxes. Each ribbon is 0.25 higher than the last and a little ahead
            // in phase.
            line.SetPoints([.. Enumerable.Range(0, 90).Select(p => new Vector3(p * 0.045f - 4.3f, MathF.Sin(p * 0.14f + i * 0.35f) * 0.8f + i * 0.25f - 0.5f, 0))]);
        }
        var corner = new SceneObject("Corner").AddComponent<LineRenderer>();
        corner.Material = material;
        corner.StartWidth = corner.EndWidth = 0.1f;
        corner.StartColor = corner.EndColor = new(0.15f, 0.2f, 0.3f);
        // The line nearly turns back on itself at both inner points, which shows how sharp corners
        // are joined.
        corner.SetPoints(new(0.6f, -1.4f, 0), new(0.6f, 1.4f, 0), new(1.3f, -1.4f, 0), new(1.3f, 1.4f, 0));
        new SceneObject("Boxes").AddComponent<Boxes>();
    }

    private sealed class Boxes : Component
    {
        protected override void OnBeforeRender(Camera camera)
        {
            var shapes = World.Graphics!.Debug;
            for (int i = 0; i < 3; i++)
            {
                // Turns first and then moves; the other way round, the boxes would swing about the
                // origin. Matrix and colour apply to the calls that follow, so they are set before
                // each shape.
                shapes.Matrix = Matrix4x4.CreateRotationY(0.5f + i * 0.3f) * Matrix4x4.CreateTranslation(3, 1.3f - i * 1.3f, 0);
                shapes.Color = new(0.2f + i * 0.3f, 0.6f, 0.9f - i * 0.3f, 0.35f);
                shapes.Box(new(Vector3.Zero, new(1.6f, 0.8f, 0.8f)));
                shapes.Color = new(0.1f, 0.15f, 0.2f);
                shapes.WireBox(new(Vector3.Zero, new(1.6f, 0.8f, 0.8f)));
            }
        }
    }
}
