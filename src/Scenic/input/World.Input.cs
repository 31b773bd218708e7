/*
 * Polls the window before Input moves on, within one input read.
 */
namespace Scenic;

public sealed partial class World
{
    public Input Input { get; } = new();

    partial void ReadInput()
    {
        PollWindow();
        Input.MoveOn();
    }
}
