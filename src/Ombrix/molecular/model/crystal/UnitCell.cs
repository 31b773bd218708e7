namespace Ombrix.Molecular.Crystal;

/// <summary>
/// The repeating box of a crystal. Fractional coordinates run from 0 to 1 along its edges; Cartesian ones are in
/// ångström in the file's frame, with edge a along x and edge b in the xy plane.
/// </summary>
public sealed class UnitCell
{
    /// <summary>The edges in ångström.</summary>
    public readonly float A, B, C;
    /// <summary>The angles in degrees: alpha between b and c, beta between a and c, gamma between a and b.</summary>
    public readonly float Alpha, Beta, Gamma;
    /// <summary>The Cartesian position of the fractional point (0, 0, 0).</summary>
    public readonly Vector3 Origin;
    public readonly Matrix4x4 OrthogonalTransform, FractionalTransform;

    /// <summary>The cell's box in the scene's frame, which mirrors x.</summary>
    public Bounds ScenicBounds { get; set; }

    public UnitCell(float a, float b, float c, float alpha, float beta, float gamma, float xMin = 0, float yMin = 0, float zMin = 0)
    {
        (A, B, C, Alpha, Beta, Gamma, Origin) = (a, b, c, alpha, beta, gamma, new(xMin, yMin, zMin));

        var (sinAlpha, cosAlpha) = Math.SinCos(double.DegreesToRadians(alpha));
        var (sinBeta, cosBeta) = Math.SinCos(double.DegreesToRadians(beta));
        var (sinGamma, cosGamma) = Math.SinCos(double.DegreesToRadians(gamma));
        if (sinAlpha == 0 || sinBeta == 0 || sinGamma == 0) throw new ArgumentException("Impossible unit cell with zero angle");

        // The cosine and sine of the reciprocal cell's angle alpha.
        double d = (cosBeta * cosGamma - cosAlpha) / sinGamma, r = d / sinBeta, o = Math.Sqrt(1 - r * r);

        OrthogonalTransform = RowVectors(
            a, b * cosGamma, c * cosBeta,
            b * sinGamma, -c * d,
            c * sinBeta * o) * Matrix4x4.CreateTranslation(Origin);
        FractionalTransform = Matrix4x4.CreateTranslation(-Origin) * RowVectors(
            1 / a, -cosGamma / (sinGamma * a), -(cosBeta * sinGamma + cosGamma * d) / (sinGamma * sinBeta * o * a),
            1 / (sinGamma * b), r / (sinGamma * o * b),
            1 / (sinBeta * o * c));
        ComputeBounds();
    }

    public Vector3 Orthogonalize(Vector3 frac) => Vector3.Transform(frac, OrthogonalTransform);

    public Vector3 Fractionalize(Vector3 orth) => Vector3.Transform(orth, FractionalTransform);

    /// <summary>Scales along each edge; the angles play no part.</summary>
    public Vector3 OrthogonalizeExtent(Vector3 extent) => extent * new Vector3(A, B, C);

    /// <inheritdoc cref="OrthogonalizeExtent"/>
    public Vector3 FractionalizeExtent(Vector3 extent) => extent / new Vector3(A, B, C);

    public void ComputeBounds()
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        for (int i = 0; i < corners.Length; i++) corners[i] = ToScene(new(i & 1, i >> 1 & 1, i >> 2));
        ScenicBounds = new(ToScene(new(0.5f)), Bounds.Around(corners).Size);
    }

    Vector3 ToScene(Vector3 frac) => Orthogonalize(frac).FlipX();

    // The textbook matrix is upper triangular and multiplies column vectors; here it lies transposed.
    static Matrix4x4 RowVectors(double xx, double xy, double xz, double yy, double yz, double zz) => new(
        (float)xx, 0, 0, 0,
        (float)xy, (float)yy, 0, 0,
        (float)xz, (float)yz, (float)zz, 0,
        0, 0, 0, 1);
}
