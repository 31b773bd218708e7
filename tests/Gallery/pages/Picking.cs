/*
 * Builds a grid of fifteen shapes with matching colliders and puts a Picker on the camera's own
 * object. In each frame the Picker casts a ray through the mouse, or through a point that swings
 * with the clock, and recolours the nearest shape it meets. That shape stays in _met so that the
 * next frame can set its colour back.
 */
using Scenic;

namespace Gallery.Pages;

/// <summary>The pointer's ray finds what it meets first. Without a mouse it sweeps over the scene by itself.</summary>
sealed class Picking : Page
{
    public override int Place => 50;

    public override void Build()
    {
        var camera = AddCamera(new(0, 2.2f, -9), new(0, 0, 0));
        var lit = new Material("Lit");
        for (int i = 0; i < 15; i++)
        {
            // Integer division gives the row, so i = 7 is column 2 of row 1 and stands at (0, 0.1,
            // 1).
            Vector3 position = new(i % 5 * 1.6f - 3.2f, i / 5 * 1.5f - 1.4f, i / 5);
            var shape = Add((i % 3) switch { 0 => Primitives.Cube, 1 => Primitives.Sphere, _ => Primitives.Capsule }, position, lit, s_idle);
            if (i % 3 == 0) shape.Object.AddComponent<BoxCollider>();
            else if (i % 3 == 1) shape.Object.AddComponent<SphereCollider>();
            else shape.Object.AddComponent<CapsuleCollider>(capsule => capsule.Height = 2);
            shape.Transform.LocalScale = i % 3 == 2 ? new(0.8f, 0.5f, 0.8f) : new(0.9f);
            shape.Transform.LocalEuler = new(0, i * 20, 0);
        }
        camera.Object.AddComponent<Picker>();
    }

    private static readonly Color s_idle = new Color32(150, 166, 178), s_met = new Color32(255, 170, 60);

    private sealed class Picker : Component
    {
        private readonly RayHit[] _hits = new RayHit[16];
        private MeshRenderer? _met;

        protected override void OnFrame()
        {
            var camera = GetComponent<Camera>()!;
            var (width, height) = camera.Size;
            // The sine keeps the sweep between 15 and 85 percent of the width.
            var point = World.Input.IsMouseInside ? World.Input.MousePosition : new Vector2((MathF.Sin((float)World.Time.Now) * 0.35f + 0.5f) * width, height * 0.52f);
            int count = World.Physics.Raycast(camera.ScreenRay(point), 100, _hits);
            // The slice leaves out hits of earlier frames that still lie in the buffer. Without a
            // hit the default has no Collider, so _met becomes null.
            var nearest = count == 0 ? default : _hits[..count].MinBy(hit => hit.Distance);
            // Set back before the new lookup, so a shape that is met again still ends in s_met.
            if (_met != null) _met.Color = s_idle;
            _met = nearest.Collider?.GetComponent<MeshRenderer>();
            if (_met == null || World.Graphics is not { } graphics) return;
            _met.Color = s_met;
            graphics.Debug.Color = Color.Black;
            graphics.Debug.Line(nearest.Point, nearest.Point + nearest.Normal * 0.8f);
        }
    }
}
