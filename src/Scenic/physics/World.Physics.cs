/*
 * Makes the contacts on first use; until then MovePhysics has nothing to step.
 */
namespace Scenic;

public sealed partial class World
{
    private Contacts? _contacts;

    public Physics Physics { get; } = new();

    internal Contacts Contacts => _contacts ??= new Contacts(this);

    partial void MovePhysics() => _contacts?.Step(Time.PhysicsStep);
}
