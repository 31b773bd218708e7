namespace Scenic.Tests;

/// <summary>A small picture in memory, a camera at the origin that looks forward, and ways to put things before it.</summary>
[Collection("Drawing")]                                         // one after the other: each owns the thread's OpenGL context
public abstract class DrawingTest : IDisposable
{
    protected const int Size = 64;

    private readonly OffscreenSurface _surface = new(Size, Size);
    private readonly World.Entered _entered;
    private readonly List<string> _messages = [];

    protected DrawingTest()
    {
        World.Message += message => _messages.Add(message.Text);
        _entered = World.Enter();
        Graphics = World.DrawOn(_surface);
        Graphics.Samples = 1;
        Camera = new SceneObject("Camera").AddComponent<Camera>(camera =>
        {
            camera.Clear = CameraClear.Color;
            camera.Background = Color.Black;
        });
    }

    protected World World { get; } = new();
    protected Graphics Graphics { get; }
    protected Camera Camera { get; }

    public void Dispose()
    {
        World.Dispose();
        _entered.Dispose();
        _surface.Dispose();
        Assert.Empty(_messages);
    }

    protected static MeshRenderer Show(Mesh mesh, Vector3 position, Color color, string shader = "Unlit") =>
        new SceneObject(mesh.Name).AddComponent<MeshRenderer>(renderer =>
        {
            renderer.Transform.Position = position;
            renderer.Mesh = mesh;
            renderer.Material = new Material(shader);
            renderer.Color = color;
        });

    /// <summary>Runs a frame and reads the pixel in the middle of the screen.</summary>
    protected Color32 Middle() => PixelAt(Size / 2, Size / 2);

    protected Color32 PixelAt(int x, int y)
    {
        World.Step();
        return Graphics.Screen.Read().Get<Color32>()[y * Size + x];
    }
}
