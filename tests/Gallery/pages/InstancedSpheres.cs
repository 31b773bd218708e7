/*
 * Fills a buffer with the place, size and colour of every sphere once, and then draws them all as
 * instances of one quad. Swarm makes the data in OnCreated, adds a single item to the draw list in
 * Draw, and releases its buffers in OnDestroyed.
 */
using Scenic;

namespace Gallery.Pages;

/// <summary>A hundred thousand spheres from one buffer, in one call.</summary>
sealed class InstancedSpheres : Page
{
    private const int Count = 100_000;

    public override int Place => 20;

    public override void Build()
    {
        AddCamera(new(14, 12, -58), new(1, -1.5f, 0));
        new SceneObject("Spheres").AddComponent<Swarm>();
    }

    private sealed class Swarm : Renderer
    {
        /// <summary>
        /// The stride of 32 bytes must match the tuple of Vector4 and Color written below; the
        /// arguments are five ints of 4 bytes.
        /// </summary>
        private readonly StructuredBuffer _spheres = new(Count, 32), _arguments = new(5, 4);

        protected override void OnCreated()
        {
            var spheres = new (Vector4 Place, Color Color)[Count];
            // A fixed seed, so that the picture is the same in every run.
            var random = new Random(7);
            for (int i = 0; i < Count; i++)
            {
                // Two strands that wind about each other, each a cloud.
                float along = random.NextSingle(), angle = along * 22 + (i % 2) * MathF.PI, spread = 1.3f * MathF.Sqrt(random.NextSingle());
                var off = Vector3.Normalize(new(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f)) * spread;
                // The strand runs from -35 to 35 along x, at a distance of 6 from the axis.
                var place = new Vector3(along * 70 - 35, MathF.Sin(angle) * 6, MathF.Cos(angle) * 6) + off;
                var color = i % 2 == 0 ? new Color(0.25f, 0.62f, 0.88f) : new Color(0.95f, 0.6f, 0.3f);
                spheres[i] = (new(place, 0.1f + random.NextSingle() * 0.14f), Color.Lerp(color, Color.White, random.NextSingle() * 0.5f));
            }
            var quad = Primitives.Quad;
            _spheres.Set<(Vector4, Color)>(spheres);
            // The order is fixed by indirect drawing: index count, instance count, first index,
            // base vertex, first instance. The quad must be the mesh that Draw uses.
            _arguments.Set<int>([quad.IndicesOf(0).Length, Count, quad.FirstIndexOf(0), 0, 0]);
            Material = new Material("Spheres");
            Material.Set("_instances", _spheres);
        }

        protected override void Draw(Camera camera, DrawList list)
        {
            Material!.Set("_localToWorld", Transform.LocalToWorld);
            list.Add(new DrawItem(Material) { Mesh = Primitives.Quad, Arguments = _arguments });
        }

        protected override void OnDestroyed()
        {
            _spheres.Dispose();
            _arguments.Dispose();
        }
    }
}
