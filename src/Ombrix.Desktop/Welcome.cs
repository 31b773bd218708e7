namespace Ombrix.Desktop;

/// <summary>The scene one arrives in: open ground under a clear sky, and what this program is.</summary>
static class Welcome
{
    public const string Name = "Welcome";

    private static readonly Color s_ink = new(0.16f, 0.24f, 0.34f);

    public static void Build(World world)
    {
        new SceneObject("Background").AddComponent<Background>();
        Logs.Init();
        Async.Init();

        new SceneObject("Quit").AddComponent<QuitOnEscapeOrBack>();
        new SceneObject("Eye").AddComponent<Walker>(walker => walker.Transform.LocalPosition = new(0, 1.6f, -5));
        new SceneObject("Ground").AddComponent<MeshRenderer>(ground =>
        {
            ground.Mesh = Primitives.Plane;
            ground.Material = new Material("Ground");
            ground.Color = new(0.8f, 0.84f, 0.86f);
            ground.Transform.LocalScale = new(200, 1, 200);
        });
        AddText("Ombrix", 1.85f, 7);
        AddText(Version.GetVersion(), 1.4f, 1);
    }

    private static void AddText(string text, float height, float size) => new SceneObject("Text").AddComponent<TextRenderer>(label =>
    {
        label.Text = text;
        label.Style = new TextStyle { Size = size, Wraps = false };
        label.Color = s_ink;
        label.Transform.LocalPosition = new(0, height, 0);
    });
}
