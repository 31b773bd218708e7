namespace Ombrix.Maths.Meshes;

/// <summary>The simple meshes that widgets are made of. All but the quad are shared and must not be changed.</summary>
public static class PrimitiveMesh
{
    public static Mesh GetCube() => Primitives.Cube;
    public static Mesh GetSphere() => Primitives.Sphere;
    public static Mesh GetCylinder() => Primitives.Cylinder;
    public static Mesh GetCylinderWithHole() => Primitives.Tube;

    /// <summary>A copy of the caller's own.</summary>
    public static Mesh GetQuadCopy() => Primitives.Quad.Copy();
}
