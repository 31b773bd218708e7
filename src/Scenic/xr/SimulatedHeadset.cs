namespace Scenic;

/// <summary>
/// A headset without hardware. Tests set its state; with a keyboard, <see cref="FollowKeys"/> moves it:
/// WASD, Q and E move the head, or the left hand while 1 is held, or the right one with 2. The mouse turns it while its right button is held.
/// T is the trigger, G the grip, the arrow keys are the stick, F and V the buttons of the right hand, or of the left one with 1.
/// </summary>
public sealed class SimulatedHeadset : IHeadset
{
    private const float MetresPerSecond = 0.6f, DegreesPerPixel = 0.2f;

    private readonly HandState[] _hands =
    [
        new() { IsTracked = true, Pose = new(new(-0.2f, 1.2f, 0.4f), Quaternion.Identity) },
        new() { IsTracked = true, Pose = new(new(0.2f, 1.2f, 0.4f), Quaternion.Identity) },
    ];

    public string Runtime { get; init; } = "OpenVR";
    public string Model { get; init; } = "Simulated";
    public bool IsWorn { get; set; } = true;
    public bool HasFocus { get; set; } = true;
    public Pose Head { get; set; } = new(new(0, 1.6f, 0), Quaternion.Identity);

    /// <summary>What each hand was last told to do.</summary>
    public (float Frequency, float Amplitude, float Seconds)[] Vibrations { get; } = new (float, float, float)[2];

    public HandState Hand(HandSide side) => _hands[(int)side];

    public void SetHand(HandSide side, HandState state) => _hands[(int)side] = state;

    public void Vibrate(HandSide side, float frequency, float amplitude, float seconds) => Vibrations[(int)side] = (frequency, amplitude, seconds);

    public void FollowKeys(Input input, float seconds)
    {
        int hand = input.IsDown(Key.Digit1) ? 0 : input.IsDown(Key.Digit2) ? 1 : -1;
        var pose = hand < 0 ? Head : _hands[hand].Pose;
        var step = new Vector3(Axis(Key.D, Key.A), Axis(Key.E, Key.Q), Axis(Key.W, Key.S)) * MetresPerSecond * seconds;
        var rotation = pose.Rotation;
        if (input.IsDown(Key.MouseRight))
        {
            var angles = Rotations.ToEuler(rotation) + new Vector3(-input.MouseMovement.Y, input.MouseMovement.X, 0) * DegreesPerPixel;
            rotation = Rotations.Euler(angles);
        }
        pose = new(pose.Position + Vector3.Transform(step, Rotations.Euler(0, Rotations.ToEuler(Head.Rotation).Y, 0)), rotation);
        if (hand < 0) Head = pose;
        else _hands[hand].Pose = pose;

        ref var state = ref _hands[hand == 0 ? 0 : 1];
        var pressed = (input.IsDown(Key.T) ? HandButtons.Trigger : 0) | (input.IsDown(Key.G) ? HandButtons.Grip : 0);
        if (hand != 0) pressed |= (input.IsDown(Key.F) ? HandButtons.One : 0) | (input.IsDown(Key.V) ? HandButtons.Two : 0);
        else pressed |= (input.IsDown(Key.F) ? HandButtons.Three : 0) | (input.IsDown(Key.V) ? HandButtons.Four : 0);
        state.Pressed = state.Touched = pressed;
        state.Trigger = input.IsDown(Key.T) ? 1 : 0;
        state.Grip = input.IsDown(Key.G) ? 1 : 0;
        state.Stick = new(Axis(Key.Right, Key.Left), Axis(Key.Up, Key.Down));

        float Axis(Key positive, Key negative) => (input.IsDown(positive) ? 1 : 0) - (input.IsDown(negative) ? 1 : 0);
    }
}
