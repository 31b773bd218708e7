/*
 * Checks ray casts, overlap tests, triggers and body motion against numbers that can be worked out
 * by hand. `Add` puts a collider on a new object, and the tests ask the collider itself or
 * `_world.Physics`, which writes what it finds into the arrays `_hits` and `_found` and returns
 * the count. Entries past that count are left from earlier queries and must not be read. Queries
 * see changes to transforms without a step, whereas triggers and bodies need `_world.Step` with a
 * time in seconds.
 */
namespace Scenic.Tests;

public sealed class PhysicsTests
{
    private readonly World _world = new();
    private readonly RayHit[] _hits = new RayHit[8];
    private readonly Collider[] _found = new Collider[8];

    /// <summary>
    /// Place and scale are set before the component is added. The scale is nullable because a
    /// default `Vector3` would be zero, and a collider scaled to nothing can't be hit.
    /// </summary>
    private T Add<T>(Vector3 position, Action<T>? configure = null, Vector3? scale = null) where T : Collider, new()
    {
        var thing = new SceneObject(_world, typeof(T).Name);
        thing.Transform.Position = position;
        thing.Transform.LocalScale = scale ?? Vector3.One;
        return thing.AddComponent(configure);
    }

    /// <summary>
    /// A square of side 1 in the XY plane whose front looks toward -Z, against `s_forward`. Its
    /// texture coordinates are the position plus 0.5, which lets a test work out the expected
    /// value.
    /// </summary>
    private static CollisionMesh Quad() => new(
        [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)],
        [0, 1, 2, 0, 2, 3],
        [new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);

    /// <summary>
    /// Starts at z = -10, so a surface at height z on the axis is met at distance z + 10.
    /// </summary>
    private static readonly Ray s_forward = new(new(0, 0, -10), Vector3.UnitZ);

    [Fact]
    public void A_ray_meets_each_shape_where_its_scaled_surface_is()
    {
        // Worked distances: the box reaches 4 / 2 before its centre, 10 - 2 = 8. The sphere takes
        // its largest scale, radius 0.5 × 6 = 3, so 20 - 3 = 17. The capsule along Z reaches half
        // its height, 30 - 2 = 28, and the upright one its radius, 40 - 0.5 = 39.5. The flat mesh
        // isn't changed by its depth scale, 50. The last box spans y from 1.5 to 2.5 and is
        // missed.
        Add<BoxCollider>(new(0, 0, 0), scale: new(1, 1, 4));
        Add<SphereCollider>(new(0, 0, 10), scale: new(1, 6, 1));
        Add<CapsuleCollider>(new(0, 0, 20), c => (c.Axis, c.Height) = (2, 4));
        Add<CapsuleCollider>(new(0, 0, 30), c => c.Height = 4);
        Add<MeshCollider>(new(0, 0, 40), c => c.Shape = Quad(), new(1, 1, 3));
        Add<BoxCollider>(new(0, 2, 50));
        int count = _world.Physics.Raycast(s_forward, 100, _hits);
        // Sorted first, so the check doesn't depend on the order in which hits are returned.
        Assert.Equal([8, 17, 28, 39.5f, 50], _hits[..count].Select(hit => MathF.Round(hit.Distance, 3)).Order());
        Assert.All(_hits[..count], hit => Assert.True(Vector3.Distance(-Vector3.UnitZ, hit.Normal) < 1e-4f, $"{hit}"));
        // A range of 20 leaves the hits at 8 and 17.
        Assert.Equal(2, _world.Physics.Raycast(s_forward, 20, _hits));
    }

    [Fact]
    public void Solid_shapes_are_not_hit_from_within_and_meshes_only_from_the_front()
    {
        // The ray starts at z = 0.1, inside a shape of radius or half size 0.5. The way out
        // through the far side must not count as a hit.
        foreach (var collider in new Collider[] { Add<BoxCollider>(default), Add<SphereCollider>(default), Add<CapsuleCollider>(default) })
            Assert.False(collider.Raycast(new Ray(new(0, 0, 0.1f), Vector3.UnitZ), 10, out _), collider.ToString());
        var mesh = Add<MeshCollider>(default, c => c.Shape = Quad());
        Assert.True(mesh.Raycast(s_forward, 20, out var hit));
        Assert.False(mesh.Raycast(new Ray(new(0, 0, 10), -Vector3.UnitZ), 20, out _));
        mesh.Transform.LocalScale = new(-1, 1, 1);                                     // mirrored, the front stays the front
        Assert.True(mesh.Raycast(s_forward, 20, out _));
    }

    [Fact]
    public void A_mesh_tells_the_texture_coordinate_of_a_hit()
    {
        var mesh = Add<MeshCollider>(new(1, 0, 0), c => c.Shape = Quad(), new(2, 2, 1));
        // The ray meets the mesh 0.5 right of its centre and 0.5 below. Divided by the scale of 2
        // that is (0.25, -0.25) in the mesh, and plus 0.5 gives (0.75, 0.25).
        Assert.True(mesh.Raycast(new Ray(new(1.5f, -0.5f, -1), Vector3.UnitZ), 20, out var hit));
        Assert.True(Vector2.Distance(new(0.75f, 0.25f), hit.TextureCoordinate) < 1e-5f);
    }

    [Fact]
    public void Colliders_are_found_where_they_were_moved_and_not_when_switched_off()
    {
        var box = Add<BoxCollider>(default);
        Assert.Equal(1, _world.Physics.Raycast(s_forward, 100, _hits));
        // No step comes between the move and the query, so the query itself must take notice of
        // the new place.
        box.Transform.Position = new(5, 0, 0);
        Assert.Equal(0, _world.Physics.Raycast(s_forward, 100, _hits));
        box.Transform.Position = default;
        box.Object.SetActive(false);
        Assert.Equal(0, _world.Physics.Raycast(s_forward, 100, _hits));
        box.Object.SetActive(true);
        Assert.Equal(1, _world.Physics.Raycast(s_forward, 100, _hits));
        // The mask holds layer 3 alone. The box was left on its default layer and is passed over
        // although the ray goes through it.
        Assert.Equal(0, _world.Physics.Raycast(s_forward, 100, _hits, layers: 1 << 3));
    }

    [Fact]
    public void Overlap_tests_see_turned_boxes_spheres_and_capsules_as_they_are()
    {
        Add<BoxCollider>(default);
        var turned = Rotations.Euler(0, 45, 0);
        // At x = 1.1 an upright box of half size 0.5 begins at 0.6 and misses the edge at 0.5.
        // Turned by 45° its corner reaches 0.707 far, to 0.393, and overlaps.
        int Box(float x, Quaternion rotation) => _world.Physics.OverlapBox(new(x, 0, 0), new(0.5f), rotation, _found);
        Assert.Equal((0, 1), (Box(1.1f, Quaternion.Identity), Box(1.1f, turned)));
        int Sphere(Vector3 at) => _world.Physics.OverlapSphere(at, 0.5f, _found);
        // The first sphere is 0.4 away from the face, less than its radius of 0.5. The second is
        // 0.4 away along three axes, about 0.69 from the corner, though its bounding box overlaps.
        Assert.Equal((1, 0), (Sphere(new(0.9f, 0, 0)), Sphere(new(0.9f, 0.9f, 0.9f))));
        // Both ends lie far outside the box, so the stretch between them must be tested. The gap
        // is 0.4 here and 0.6 in the next line, with a radius of 0.5.
        Assert.Equal(1, _world.Physics.OverlapCapsule(new(-3, 0.9f, 0), new(3, 0.9f, 0), 0.5f, _found));
        Assert.Equal(0, _world.Physics.OverlapCapsule(new(-3, 1.1f, 0), new(3, 1.1f, 0), 0.5f, _found));
    }

    [Fact]
    public void Hollow_meshes_overlap_at_their_triangles_and_convex_ones_throughout()
    {
        // The triangles cover the two sides at z = -1 and z = 1 and leave the others open. A
        // sphere of radius 0.3 at the middle is therefore 1 away from the nearest triangle and
        // finds nothing until the mesh counts as convex. At -1.4 the gap is 0.4, which is too far
        // for both kinds.
        var cube = new CollisionMesh(
            [new(-1, -1, -1), new(1, -1, -1), new(-1, 1, -1), new(1, 1, -1), new(-1, -1, 1), new(1, -1, 1), new(-1, 1, 1), new(1, 1, 1)],
            [0, 2, 3, 0, 3, 1, 4, 7, 6, 4, 5, 7]);
        var collider = Add<MeshCollider>(new(0, 5, 0), c => c.Shape = cube);
        int At(float z) => _world.Physics.OverlapSphere(new(0, 5, z), 0.3f, _found);
        Assert.Equal((1, 0), (At(-1.2f), At(0)));
        collider.IsConvex = true;
        Assert.Equal((1, 1, 0), (At(-1.2f), At(0), At(-1.4f)));
    }

    [Fact]
    public void Everything_is_always_inside_a_box_without_end()
    {
        // The faces lie 50,000,000 from the centre, where neighbouring floats are 4 apart. The ray
        // starts and ends inside and must hit nothing, while the small box is still found within.
        Add<BoxCollider>(default, c => c.Size = new(100_000_000));
        Assert.Equal(0, _world.Physics.Raycast(s_forward, 50_000, _hits));
        Assert.Equal(1, _world.Physics.OverlapBox(new(3000, 20, 1), new(0.1f), Quaternion.Identity, _found));
    }

    /// <summary>
    /// Writes down trigger messages in the order they come, so a test can compare the whole course
    /// at once.
    /// </summary>
    private sealed class Listener : Component
    {
        public readonly List<string> Heard = [];
        protected internal override void OnTriggerEnter(Collider other) => Heard.Add("in");
        protected internal override void OnTriggerStay(Collider other) => Heard.Add("stay");
        protected internal override void OnTriggerExit(Collider other) => Heard.Add("out");
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(100_000_000f)]
    public void Triggers_tell_both_sides_of_a_kinematic_body_that_comes_and_goes(float size)
    {
        var trigger = Add<BoxCollider>(default, c => (c.IsTrigger, c.Size) = (true, new(size))).Object.AddComponent<Listener>();
        var hand = new SceneObject(_world, "hand");
        hand.AddComponent<Body>(b => b.IsKinematic = true);
        // The collider sits on a child while the listener sits on the body above it. The body must
        // hear what happens to the colliders below it.
        var finger = new SceneObject(_world, "finger", hand);
        finger.AddComponent<SphereCollider>();
        var body = hand.AddComponent<Listener>();
        // The first place enters, the second stays inside, the third is outside. The fourth
        // repeats the third, which shows that leaving is told once.
        foreach (float x in (float[])[0.2f, 0.3f, size * 2, size * 2])
        {
            hand.Transform.Position = new(x, 0, 0);
            _world.Step(0.02);
        }
        Assert.Equal(["in", "stay", "out"], trigger.Heard);
        Assert.Equal(["in", "stay", "out"], body.Heard);
    }

    /// <summary>
    /// Destroys the parent, and with it the object this runs on, in the middle of the trigger
    /// messages.
    /// </summary>
    private sealed class Fuse : Component
    {
        protected internal override void OnTriggerEnter(Collider other) => Object.Parent!.DestroyNow();
    }

    [Fact]
    public void What_a_trigger_destroys_at_once_hears_no_more_and_stops_nobody()
    {
        var messages = new List<string>();
        _world.Message += message => messages.Add(message.Text);
        var trigger = Add<BoxCollider>(default, c => c.IsTrigger = true).Object;
        var listener = trigger.AddComponent<Listener>();
        for (int i = 0; i < 2; i++)
        {
            var hand = new SceneObject(_world, "hand");
            hand.AddComponent<Body>(b => b.IsKinematic = true);
            new SceneObject(_world, "finger", hand).AddComponent<SphereCollider>().Object.AddComponent<Fuse>();
        }
        // Both hands touch the trigger in the same step, and the first is gone before the second
        // has its turn. The listener must hear "in" for both and neither "stay" nor "out" for what
        // was destroyed, and no error may be reported.
        _world.Step(0.04);
        Assert.Equal(["in", "in"], listener.Heard);
        Assert.Empty(messages);
    }

    [Fact]
    public void A_body_that_cant_be_moved_is_reported_and_the_others_move_on()
    {
        var messages = new List<string>();
        _world.Message += message => messages.Add(message.Text);
        // An infinite velocity leads to a place that isn't finite. That must cost one message with
        // the object's name, while the other body still moves 1 × 0.02.
        var lost = new SceneObject(_world, "lost").AddComponent<Body>(b => b.Velocity = new(float.PositiveInfinity, 0, 0));
        var body = new SceneObject(_world, "body").AddComponent<Body>(b => b.Velocity = Vector3.UnitX);
        _world.Step(0.02);
        Assert.Equal(0.02f, body.Transform.Position.X, 4);
        Assert.Contains("lost", Assert.Single(messages));
        Assert.Throws<ArgumentOutOfRangeException>(() => lost.Mass = 0);
    }

    [Theory]                                                                            // scales of the object and of the one above it
    [InlineData(1, 1, 1)]
    [InlineData(-1, 1, 1)]
    [InlineData(1, -2, 1)]
    [InlineData(-1, 1, -3)]
    public void A_mirrored_box_is_hit_where_its_mesh_is(float x, float y, float z)
    {
        var above = new SceneObject(_world, "above");
        above.Transform.LocalScale = new(-1.5f, 1.5f, 1.5f);
        above.Transform.Euler = new(20, 30, 40);
        var thing = new SceneObject(_world, "thing", above);
        thing.Transform.SetLocalPose(new(0.3f, 0, 0), Rotations.Euler(50, 10, 5), new(x, y, z));
        var box = thing.AddComponent<BoxCollider>(c => c.Center = new(0.1f, 0.2f, 0.3f));
        var cube = Primitives.Cube;
        // The mesh serves as the yardstick for the box. Its corners are shifted by `box.Center`,
        // because both share one transform and the centre belongs to the box alone.
        var mesh = thing.AddComponent<MeshCollider>(c => c.Shape = new([.. cube.Positions.ToArray().Select(p => p + box.Center)], cube.IndicesOf(0)));
        int both = 0;
        for (int i = 0; i < 400; i++)
        {
            // A grid of 20 × 20 starting points from -2 to 1.8, with `i / 20` as a whole-number
            // row. The slight slant keeps the rays from running parallel to Z.
            var ray = new Ray(new(i % 20 * 0.2f - 2, i / 20 * 0.2f - 2, -10), new(0.01f, 0.02f, 1));
            bool hitsBox = box.Raycast(ray, 100, out var a), hitsMesh = mesh.Raycast(ray, 100, out var b);
            Assert.Equal(hitsMesh, hitsBox);
            if (!hitsBox) continue;
            both++;
            Assert.Equal(b.Distance, a.Distance, 1e-3f);
            Assert.True(Vector3.Distance(a.Normal, b.Normal) < 1e-3f, $"{a.Normal} {b.Normal}");
        }
        // Guards against a test that passes because nothing was hit, and makes sure that at least
        // 100 rays miss as well.
        Assert.InRange(both, 20, 300);
    }

    [Fact]
    public void Nothing_is_hit_that_is_switched_off_or_scaled_to_nothing_and_no_ray_without_a_direction_hits()
    {
        var colliders = new Collider[] { Add<BoxCollider>(default), Add<SphereCollider>(default), Add<CapsuleCollider>(default), Add<MeshCollider>(default, c => c.Shape = Quad()) };
        foreach (var collider in colliders)
        {
            Assert.True(collider.Raycast(s_forward, 100, out _));
            // With an endless range and no direction, a careless division could yield a hit at
            // infinity or a value that isn't a number.
            Assert.False(collider.Raycast(new Ray(new(0, 0, -3), Vector3.Zero), float.PositiveInfinity, out _), collider.ToString());
            collider.Transform.LocalScale = Vector3.Zero;
            Assert.False(collider.Raycast(s_forward, 100, out _), collider.ToString());
            // The scale is put back first, so that the next miss can come from `Enabled` alone.
            collider.Transform.LocalScale = Vector3.One;
            collider.Enabled = false;
            Assert.False(collider.Raycast(s_forward, 100, out _), collider.ToString());
        }
        Assert.Equal(0, _world.Physics.Raycast(s_forward, 100, _hits));
    }

    [Fact]
    public void A_flat_box_is_hit_from_both_sides()
    {
        // Without thickness both faces lie at z = 0, and the normal must look back at the side the
        // ray came from. A mesh would be hit from its front alone.
        var box = Add<BoxCollider>(default, c => c.Size = new(1, 1, 0));
        Assert.True(box.Raycast(s_forward, 100, out var front));
        Assert.True(box.Raycast(new Ray(new(0, 0, 10), -Vector3.UnitZ), 100, out var back));
        Assert.Equal((-Vector3.UnitZ, Vector3.UnitZ), (front.Normal, back.Normal));
    }

    [Fact]
    public void A_free_body_flies_on_as_it_was_pushed_and_spun()
    {
        // Angular drag would slow the turn and leave it short of 90°.
        var body = new SceneObject(_world, "panel").AddComponent<Body>(b => b.AngularDrag = 0);
        body.AddForce(new(50, 0, 0));
        body.AngularVelocity = new(0, MathF.PI / 2, 0);
        // The force acts in the first step alone: 50 × 0.02 s at a mass of 1 gives a speed of 1.
        // After 50 steps, one second, the body is at 1 and has turned by π / 2, which is 90°.
        for (int i = 0; i < 50; i++) _world.Step(0.02);
        Assert.Equal(1, body.Transform.Position.X, 3);
        Assert.Equal(90, body.Transform.Euler.Y, 1);
    }
}
