namespace Ombrix.Desktop;

/// <summary>
/// A camera that walks: W, A, S, D or the arrows to move, E and Q to rise and sink, Shift to hurry, the wheel to step closer.
/// Dragging with the mouse turns it so that the view stays under the pointer.
/// </summary>
[Requires(typeof(Camera))]
sealed class Walker : Component
{
    private const float Speed = 2.5f, HurrySpeed = 8;         // metres a second
    private const float WheelSpeed = 6;                       // added by each notch
    private const float Inertia = 0.09f;                      // seconds in which a speed falls to a third
    private const float LowestEye = 0.3f;

    private Vector3 _speed;

    protected override void OnFrame()
    {
        var input = World.Input;
        if (input.IsDown(Key.MouseLeft) || input.IsDown(Key.MouseRight)) Turn(input.MouseMovement);

        var ahead = Vector3.Normalize(Vector3.Cross(Transform.Right, Vector3.UnitY));
        var wanted = Transform.Right * Push(Key.D, Key.Right, Key.A, Key.Left)
            + ahead * Push(Key.W, Key.Up, Key.S, Key.Down)
            + Vector3.UnitY * Push(Key.E, Key.PageUp, Key.Q, Key.PageDown);
        if (wanted != Vector3.Zero) wanted = Vector3.Normalize(wanted) * (input.Modifiers == KeyModifiers.Shift ? HurrySpeed : Speed);

        _speed = Vector3.Lerp(wanted, _speed, MathF.Exp(-World.Time.UnscaledDelta / Inertia)) + ahead * (input.Wheel.Y * WheelSpeed);
        var place = Transform.Position + _speed * World.Time.UnscaledDelta;
        Transform.Position = place with { Y = Math.Max(place.Y, LowestEye) };
    }

    private void Turn(Vector2 drag)
    {
        var camera = GetComponent<Camera>()!;
        drag *= camera.FieldOfView / camera.Size.Height;
        var turned = Transform.Euler;
        float down = turned.X > 180 ? turned.X - 360 : turned.X;
        Transform.Euler = new(Math.Clamp(down + drag.Y, -85, 85), turned.Y - drag.X, 0);
    }

    private int Push(Key forth, Key alsoForth, Key back, Key alsoBack)
    {
        var input = World.Input;
        return (input.IsDown(forth) || input.IsDown(alsoForth) ? 1 : 0) - (input.IsDown(back) || input.IsDown(alsoBack) ? 1 : 0);
    }
}
