/*
 * Creates the screen events on first use; before that, PointAtScreen does nothing.
 */
namespace Scenic;

public sealed partial class World
{
    private ScreenEvents? _screen;

    public ScreenEvents Screen => _screen ??= new ScreenEvents(this);

    partial void PointAtScreen() => _screen?.Update(Input);
}
