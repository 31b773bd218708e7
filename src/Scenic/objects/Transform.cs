using System.Runtime.CompilerServices;

namespace Scenic;

/// <summary>
/// Where a scene object stands, how it is turned and how large it is, in its parent and in the world.
/// World values are computed when they are asked for. Workers get captured matrices, never the transform.
/// </summary>
public sealed class Transform : IMortal
{
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _localToWorld = Matrix4x4.Identity;
    private Quaternion _rotation = Quaternion.Identity;
    private bool _moved = true;

    internal Transform(SceneObject owner) => Object = owner;

    /// <summary>The world pose changed for the first time since it was last read.</summary>
    internal event Action? Moved;

    public SceneObject Object { get; }
    public bool IsDestroyed => Object.IsDestroyed;
    public Transform? Parent => Object.Parent?.Transform;

    /// <summary>Moves on whenever the world pose may have changed since <see cref="LocalToWorld"/> was last read.</summary>
    public int Version { get; private set; }

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            Check(value);
            if (_localPosition == value) return;
            _localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            value = Checked(value);
            if (_localRotation == value) return;
            _localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            Check(value);
            if (_localScale == value) return;
            _localScale = value;
            MarkMoved();
        }
    }

    public Vector3 LocalEuler
    {
        get => Rotations.ToEuler(_localRotation);
        set => LocalRotation = Rotations.Euler(value);
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set
        {
            Check(value);
            LocalPosition = Parent is { } parent ? parent.InversePoint(value) : value;
        }
    }

    public Quaternion Rotation
    {
        get
        {
            if (_moved) Compute();
            return _rotation;
        }
        set
        {
            value = Checked(value);
            LocalRotation = Parent is { } parent ? Mirrored(Quaternion.Conjugate(parent.Rotation) * value, parent.LossyScale) : value;
        }
    }

    public Vector3 Euler
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.Euler(value);
    }

    /// <summary>The world scale along the object's own axes. Exact unless a turned object stands in an unevenly scaled one.</summary>
    public Vector3 LossyScale => ScaleOf(LocalToWorld, _rotation);

    /// <summary>Takes row vectors from the object's space to the world's: <c>Vector3.Transform(point, LocalToWorld)</c>.</summary>
    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            if (_moved) Compute();
            return ref _localToWorld;
        }
    }

    /// <summary>The inverse of <see cref="LocalToWorld"/>; zero for an object that is scaled to nothing.</summary>
    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out var inverse) && float.IsFinite(inverse.M11) ? inverse : default;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>A point of the object's space in the world.</summary>
    public Vector3 Point(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    /// <summary>Turned and scaled, not moved.</summary>
    public Vector3 Vector(Vector3 local) => Vector3.TransformNormal(local, LocalToWorld);

    /// <summary>Turned only: its length stays.</summary>
    public Vector3 Direction(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 InversePoint(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    public Vector3 InverseVector(Vector3 world) => Vector3.TransformNormal(world, WorldToLocal);

    public Vector3 InverseDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Conjugate(Rotation));

    public void SetPose(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    public void SetLocalPose(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        LocalPosition = position;
        LocalRotation = rotation;
        LocalScale = scale;
    }

    public void LookAt(Vector3 point, Vector3? up = null) => Rotation = Rotations.Look(point - Position, up);

    internal void SetWorldPose(in Matrix4x4 localToWorld, Quaternion rotation)
    {
        Rotation = rotation;
        var local = Parent is { } parent ? localToWorld * parent.WorldToLocal : localToWorld;
        _localPosition = local.Translation;
        _localScale = ScaleOf(local, _localRotation);
        MarkMoved();
    }

    internal void MarkMoved()
    {
        if (_moved) return;                                   // everything below is marked already
        _moved = true;
        Version++;
        Moved?.Invoke();
        Object.MarkChildrenMoved();
    }

    private void Compute()
    {
        _localToWorld = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
        _localToWorld.Translation = _localPosition;
        _rotation = _localRotation;
        if (Parent is { } parent)
        {
            _localToWorld *= parent.LocalToWorld;
            _rotation = parent._rotation * Mirrored(_localRotation, parent.LossyScale);
        }
        _moved = false;
    }

    // A rotation seen through a mirror turns the other way about the axes that lie in the mirror.
    private static Quaternion Mirrored(Quaternion q, Vector3 scale)
    {
        if (scale.X >= 0 && scale.Y >= 0 && scale.Z >= 0) return q;
        float x = scale.X < 0 ? -1 : 1, y = scale.Y < 0 ? -1 : 1, z = scale.Z < 0 ? -1 : 1;
        return new(q.X * y * z, q.Y * x * z, q.Z * x * y, q.W);
    }

    private static Vector3 ScaleOf(in Matrix4x4 m, Quaternion rotation) => new(
        Vector3.Dot(new(m.M11, m.M12, m.M13), Vector3.Transform(Vector3.UnitX, rotation)),
        Vector3.Dot(new(m.M21, m.M22, m.M23), Vector3.Transform(Vector3.UnitY, rotation)),
        Vector3.Dot(new(m.M31, m.M32, m.M33), Vector3.Transform(Vector3.UnitZ, rotation)));

    private void Check(Vector3 value, [CallerMemberName] string name = "")
    {
        Object.Check();
        if (!float.IsFinite(value.X + value.Y + value.Z)) throw Refused(value, name);
    }

    private Quaternion Checked(Quaternion value, [CallerMemberName] string name = "")
    {
        Object.Check();
        float length = value.Length();
        return float.IsFinite(length) && length > 1e-6f ? value * (1 / length) : throw Refused(value, name);
    }

    private ArgumentException Refused(object value, string name) => new($"{name} of '{Object.Name}' can't be {value}.");
}
