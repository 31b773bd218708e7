namespace Ombrix.Core;

/// <summary>Where an object stood when it was last set. It answers for that pose as the transform did, and doesn't follow the object.</summary>
public sealed class MockTransform
{
    public bool Valid { get; private set; }
    public Quaternion rotation { get; private set; } = Quaternion.Identity;
    public Vector3 position { get; private set; }
    public Vector3 lossyScale { get; private set; } = Vector3.One;

    public Matrix4x4 localToWorldMatrix =>
        Matrix4x4.CreateScale(lossyScale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position);

    /// <summary>Zero for an object that was scaled to nothing.</summary>
    public Matrix4x4 worldToLocalMatrix => Matrix4x4.Invert(localToWorldMatrix, out var inverse) ? inverse : default;

    public void Set(Transform transform)
    {
        (position, rotation, lossyScale) = (transform.Position, transform.Rotation, transform.LossyScale);
        Valid = true;
    }

    public Vector3 InverseTransformPoint(Vector3 position) => Vector3.Transform(position, worldToLocalMatrix);

    /// <summary>Turned only, whatever the scale.</summary>
    public Vector3 InverseTransformDirection(Vector3 direction) => Vector3.Transform(direction, Quaternion.Inverse(rotation));
}
