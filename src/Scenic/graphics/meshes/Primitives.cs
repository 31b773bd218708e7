namespace Scenic;

/// <summary>
/// Simple meshes, made once for each world and shared: take a <see cref="Mesh.Copy"/> before changing one. Each is centred and measures 1 on every side,
/// but for the flat ones and the capsule, which is 2 high.
/// </summary>
public static class Primitives
{
    private static readonly WorldLocal<Mesh>
        s_quad = new(MakeQuad), s_plane = new(MakePlane), s_cube = new(MakeCube),
        s_sphere = new(MakeSphere), s_cylinder = new(MakeCylinder), s_tube = new(MakeTube), s_capsule = new(MakeCapsule);

    /// <summary>Upright; its front looks back at a viewer who looks forward.</summary>
    public static Mesh Quad => s_quad.Value;

    /// <summary>Lying; its front looks up.</summary>
    public static Mesh Plane => s_plane.Value;

    public static Mesh Cube => s_cube.Value;
    public static Mesh Sphere => s_sphere.Value;

    /// <summary>Upright, closed at both ends.</summary>
    public static Mesh Cylinder => s_cylinder.Value;

    /// <summary>An upright cylinder with a hole through it, four fifths as wide.</summary>
    public static Mesh Tube => s_tube.Value;

    /// <summary>An upright cylinder between half spheres.</summary>
    public static Mesh Capsule => s_capsule.Value;

    private static Mesh MakeQuad()
    {
        var shape = new ShapeBuilder();
        shape.AddSide(Vector3.Zero, Vector3.UnitX, Vector3.UnitY);
        return shape.Build("Quad");
    }

    private static Mesh MakePlane()
    {
        var shape = new ShapeBuilder();
        shape.AddSide(Vector3.Zero, Vector3.UnitX, Vector3.UnitZ);
        return shape.Build("Plane");
    }

    private static Mesh MakeCube()
    {
        var shape = new ShapeBuilder();
        Vector3 x = Vector3.UnitX, y = Vector3.UnitY, z = Vector3.UnitZ;
        shape.AddSide(-z / 2, x, y);
        shape.AddSide(z / 2, -x, y);
        shape.AddSide(-x / 2, -z, y);
        shape.AddSide(x / 2, z, y);
        shape.AddSide(y / 2, x, z);
        shape.AddSide(-y / 2, x, -z);
        return shape.Build("Cube");
    }

    private static Mesh MakeSphere() => MakeRound("Sphere", static shape => shape.AddDome(-90, 90, 0));

    private static Mesh MakeCapsule() => MakeRound("Capsule", static shape =>
    {
        shape.AddDome(-90, 0, -0.5f);
        shape.AddDome(0, 90, 0.5f);
    });

    private static Mesh MakeCylinder() => MakeRound("Cylinder", static shape =>
    {
        shape.AddRing(0, -0.5f, -Vector3.UnitY, starts: true);
        shape.AddRing(0.5f, -0.5f, -Vector3.UnitY);
        shape.AddRing(0.5f, -0.5f, Vector3.Zero, starts: true);
        shape.AddRing(0.5f, 0.5f, Vector3.Zero);
        shape.AddRing(0.5f, 0.5f, Vector3.UnitY, starts: true);
        shape.AddRing(0, 0.5f, Vector3.UnitY);
    });

    private static Mesh MakeTube() => MakeRound("Tube", static shape =>
    {
        const float outer = 0.5f, inner = 0.4f;
        shape.AddRing(outer, -0.5f, Vector3.Zero, starts: true);
        shape.AddRing(outer, 0.5f, Vector3.Zero);
        shape.AddRing(outer, 0.5f, Vector3.UnitY, starts: true);
        shape.AddRing(inner, 0.5f, Vector3.UnitY);
        // A radius below zero turns the wall to look inward.
        shape.AddRing(-inner, 0.5f, Vector3.Zero, starts: true);
        shape.AddRing(-inner, -0.5f, Vector3.Zero);
        shape.AddRing(inner, -0.5f, -Vector3.UnitY, starts: true);
        shape.AddRing(outer, -0.5f, -Vector3.UnitY);
    });

    // Round at any size, yet light where it is small.
    private static Mesh MakeRound(string name, Action<ShapeBuilder> add)
    {
        ShapeBuilder coarse = new(slices: 32), fine = new(slices: 96);
        add(coarse);
        add(fine);
        return fine.Build(name, coarse.Build(name));
    }
}
