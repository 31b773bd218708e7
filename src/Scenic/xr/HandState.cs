namespace Scenic;

/// <summary>A hand controller as it stands now.</summary>
public record struct HandState
{
    /// <summary>False while the controller is off or out of sight; the rest then keeps its last values.</summary>
    public bool IsTracked;

    /// <summary>What the runtime calls the controller.</summary>
    public string? Model;

    public Pose Pose;
    public HandButtons Pressed, Touched;

    /// <summary>Fingers that hover just above.</summary>
    public HandButtons Near;

    /// <summary>How far each is pressed, 0 to 1.</summary>
    public float Trigger, Grip;

    /// <summary>The stick or pad, -1 to 1, y away from the user.</summary>
    public Vector2 Stick;
}
