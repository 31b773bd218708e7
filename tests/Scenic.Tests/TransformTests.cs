/*
 * Checks how the Transforms of scene objects turn local poses into world poses and back, and the
 * Rotations functions they are set with. Make puts an object into the test's own world, below a
 * parent if one is given, and Near compares vectors within a tolerance. Most tests set a pose,
 * change something above or around it, and read the pose again, so they also cover that a child
 * follows its parent after it has been read.
 */
namespace Scenic.Tests;

public sealed class TransformTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test sees the objects of
    /// another.
    /// </summary>
    private readonly World _world = new();

    /// <summary>
    /// The world is passed in, so these tests needn't enter it first.
    /// </summary>
    private Transform Make(Transform? parent = null) => new SceneObject(_world, "thing", parent?.Object).Transform;

    /// <summary>
    /// The comparison is false for NaN, so a result that isn't a number fails too.
    /// </summary>
    private static void Near(Vector3 expected, Vector3 actual, float tolerance = 1e-4f) =>
        Assert.True(Vector3.Distance(expected, actual) < tolerance, $"expected {expected}, got {actual}");

    [Fact]
    public void Space_is_left_handed_and_angles_are_applied_z_x_y()
    {
        Near(Vector3.UnitX, Vector3.Transform(Vector3.UnitZ, Rotations.Euler(0, 90, 0)));          // yaw turns forward to the right
        Near(-Vector3.UnitY, Vector3.Transform(Vector3.UnitZ, Rotations.Euler(90, 0, 0)));         // pitch looks down
        // The turn about z takes x to y, and the turn about x takes y to z. In the other order the
        // turn about x would leave the x axis alone and the result would be y.
        Near(Vector3.UnitZ, Vector3.Transform(Vector3.UnitX, Rotations.Euler(90, 0, 90)));         // z first, then x
    }

    /// <summary>
    /// At a pitch of 90 or 270 yaw and roll turn about the same axis, so many pairs give the same
    /// rotation; the one with roll 0 is expected back. Angles are read from 0 up, so 350 doesn't
    /// come back as -10.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(350, 300, 5)]
    [InlineData(90, 40, 0)]
    [InlineData(270, 40, 0)]
    [InlineData(0, 180, 0)]
    public void Angles_are_read_back_as_they_were_set(float x, float y, float z)
    {
        var transform = Make();
        transform.LocalEuler = new(x, y, z);
        Near(new(x, y, z), transform.LocalEuler, 0.1f);
    }

    /// <summary>
    /// The rows cover a plain parent, one stretched unevenly, and two that mirror, with one and
    /// with three negative axes.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(2, 3, 0.5f)]
    [InlineData(-1, 1, 1)]
    [InlineData(-1, -2, -1)]
    public void World_pose_is_what_was_set_under_turned_and_mirrored_parents(float sx, float sy, float sz)
    {
        var parent = Make();
        parent.SetLocalPose(new(1, 2, 3), Rotations.Euler(0, 90, 0), new(sx, sy, sz));
        var child = Make(parent);
        child.SetPose(new(4, 5, 6), Rotations.Euler(10, 200, 0));
        Near(new(4, 5, 6), child.Position);
        // Measures the angle between the rotations instead of comparing components, as q and -q
        // are the same rotation.
        Assert.True(Rotations.Angle(Rotations.Euler(10, 200, 0), child.Rotation) < 0.1f);
        Near(new(7, 8, 9), child.InversePoint(child.Point(new(7, 8, 9))), 1e-3f);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(-2)]
    public void Moving_to_another_parent_keeps_the_world_pose(float mirror)
    {
        var parent = Make();
        // The scale has the same size on each axis, mirrored or not. Uneven scale above a turned
        // child would call for a shear, which position, rotation and scale can't express.
        parent.SetLocalPose(new(1, 2, 3), Rotations.Euler(30, 90, 0), new(mirror, 2, 2));
        var thing = Make();
        thing.SetLocalPose(new(5, 0, 0), Rotations.Euler(0, 45, 10), new(1, 1, 3));
        var before = thing.LocalToWorld;
        thing.Object.SetParent(parent.Object);
        // A corner point moves with position, rotation and scale alike, so this compares all three
        // with the matrix taken before the move.
        Near(Vector3.Transform(Vector3.One, before), thing.Point(Vector3.One), 1e-3f);
        Near(new(5, 0, 0), thing.Position);
    }

    [Fact]
    public void A_moved_parent_moves_what_was_read_before()
    {
        var parent = Make();
        var child = Make(parent);
        child.LocalPosition = Vector3.UnitX;
        // Reads the child before the parent moves, so a stored world position that isn't renewed
        // would show below.
        Near(Vector3.UnitX, child.Position);
        int version = child.Version;
        parent.LocalPosition = Vector3.UnitY;
        // The child's version changes although only its parent was set, so code that keeps a
        // version notices moves further up.
        Assert.NotEqual(version, child.Version);
        Near(new(1, 1, 0), child.Position);
    }

    [Fact]
    public void Values_that_are_no_numbers_are_refused_where_they_are_set()
    {
        var transform = Make();
        // Assert.Throws wants this very type; a derived one such as ArgumentOutOfRangeException
        // would fail the test.
        Assert.Throws<ArgumentException>(() => transform.Position = new(float.NaN, 0, 0));
        Assert.Throws<ArgumentException>(() => transform.LocalScale = new(float.PositiveInfinity, 0, 0));
        // The default quaternion is all zeros, which can't be brought to length one and so is no
        // rotation.
        Assert.Throws<ArgumentException>(() => transform.Rotation = default);
    }

    /// <summary>
    /// The product of the three scales is 0 in the first row, about 1e-42 in the second, below the
    /// normal range of a float, and underflows to 0 in the third although the scale itself isn't 0.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1e-14f)]
    [InlineData(1e-20f)]
    public void Things_below_one_that_is_scaled_to_nothing_can_be_moved_and_come_back_with_it(float scale)
    {
        var parent = Make();
        var child = Make(parent);
        child.LocalPosition = Vector3.UnitX;
        parent.LocalScale = new(scale);
        // No local position leads to this point below a parent of no size; the call must only not
        // throw and leave nothing infinite behind, as the end of the test checks.
        child.Position = new(5, 6, 7);
        child.SetPose(Vector3.One, Rotations.Euler(0, 90, 0));
        parent.LocalScale = Vector3.One;
        Assert.True(float.IsFinite(child.Position.Length()));
        // The rotation set while the parent had no size is still there: a yaw of 90 turns forward
        // to x.
        Near(Vector3.UnitX, child.Forward);
    }

    [Fact]
    public void Looking_along_the_up_axis_or_nowhere_gives_a_sound_rotation()
    {
        // Straight up and straight down are the cases in which the direction and the up axis are
        // parallel and span no plane; the third is an ordinary one.
        foreach (var direction in new[] { Vector3.UnitY, -Vector3.UnitY, new(1, 2, 3) })
            Near(Vector3.Normalize(direction), Vector3.Transform(Vector3.UnitZ, Rotations.Look(direction)));
        Assert.Equal(Quaternion.Identity, Rotations.Look(Vector3.Zero));
        // For opposite vectors any axis at right angles to them will do, so only the place where x
        // ends up is checked, not the rotation itself.
        Near(-Vector3.UnitX, Vector3.Transform(Vector3.UnitX, Rotations.FromTo(Vector3.UnitX, -Vector3.UnitX)));
    }
}
