/*
 * Builds the starting scene in one pass: Build sets up the background, logging and async work,
 * then adds the quit handler, the walking camera and the ground, and calls AddText for each line
 * of text.
 */
namespace Ombrix.Desktop;

/// <summary>The scene one arrives in: open ground under a clear sky, and what this program is.</summary>
static class Welcome
{
    public const string Name = "Welcome";

    private static readonly Color s_ink = new(0.16f, 0.24f, 0.34f);

    public static void Build(World world)
    {
        Make.componentInObject<Background>();
        Logs.Init();
        Async.Init();

        Make.componentInObject<QuitOnEscapeOrBack>();
        // Unturned, Walker's ahead is X cross Y, which is +Z, so from z = -5 holding W leads to
        // the labels at the origin.
        Make.componentInObject<Walker>(beforeActivation: walker => walker.Transform.LocalPosition = new(0, 1.6f, -5));
        Make.objectWithComponent<MeshRenderer>("Ground", beforeActivation: ground =>
        {
            ground.Mesh = Primitives.Plane;
            ground.Material = new Material("Ground");
            ground.Color = new(0.8f, 0.84f, 0.86f);
            ground.Transform.LocalScale = new(200, 1, 200);
        });
        AddText("Ombrix", height: 1.85f, size: 7);
        AddText(Version.GetVersion(), height: 1.4f, size: 1);
    }

    /// <summary>
    /// The text also names the object. Labels share x = z = 0, so only the height keeps them apart:
    /// 1.85 and 1.4 lie on either side of the eye's 1.6.
    /// </summary>
    private static void AddText(string text, float height, float size) => Make.objectWithComponent<TextRenderer>(text, beforeActivation: label =>
    {
        label.Text = text;
        label.Style = new TextStyle { Size = size, Wraps = false };
        label.Color = s_ink;
        label.Transform.LocalPosition = new(0, height, 0);
    });
}
