namespace Scenic;

/// <summary>
/// Makes the colliders on its object and below it one moving thing, whose meetings with triggers are told to both sides.
/// A body that isn't kinematic flies on as it was pushed and spun. There is no gravity and nothing bounces.
/// </summary>
public sealed class Body : Component
{
    private Vector3 _force;
    private float _mass = 1;

    /// <summary>Code alone moves the object.</summary>
    public bool IsKinematic { get; set; }

    public float Mass
    {
        get => _mass;
        set
        {
            ArgumentOutOfRangeException.ThrowIfNegativeOrZero(value);
            _mass = value;
        }
    }

    /// <summary>Metres a second, in the world.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>Radians a second about each world axis.</summary>
    public Vector3 AngularVelocity { get; set; }

    /// <summary>The part of the spin that is lost in a second.</summary>
    public float AngularDrag { get; set; } = 0.05f;

    /// <summary>Pushes during the next physics step.</summary>
    public void AddForce(Vector3 force) => _force += force;

    protected override void OnEnabled() => World.Contacts.Bodies.Add(this);

    protected override void OnDisabled() => World.Contacts.Bodies.Remove(this);

    internal void Move(float seconds)
    {
        if (IsKinematic) return;
        Velocity += _force / Mass * seconds;
        _force = Vector3.Zero;
        AngularVelocity *= MathF.Max(1 - AngularDrag * seconds, 0);
        if (Velocity != Vector3.Zero) Transform.Position += Velocity * seconds;
        float speed = AngularVelocity.Length();
        if (speed > 0) Transform.Rotation = Quaternion.CreateFromAxisAngle(AngularVelocity / speed, speed * seconds) * Transform.Rotation;
    }
}
