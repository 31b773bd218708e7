namespace Scenic.Tests;

/// <summary>
/// A small picture in memory, a camera at the origin that looks forward, and ways to put things before it.
/// Whatever the engine reports and a test doesn't expect fails that test.
/// </summary>
[Collection("Drawing")]                                         // one after the other: each owns its thread's OpenGL context
public abstract class DrawingTest : IDisposable
{
    protected const int Size = 64;

    protected OffscreenSurface Surface { get; } = new(Size, Size);
    private readonly World.Entered _entered;

    protected DrawingTest()
    {
        World.Message += message => Messages.Add(message.Text);
        _entered = World.Enter();
        Graphics = World.DrawOn(Surface);
        Graphics.Samples = 1;
        Camera = AddCamera();
    }

    protected World World { get; } = new();
    protected Graphics Graphics { get; }
    protected Camera Camera { get; }
    protected List<string> Messages { get; } = [];

    public void Dispose()
    {
        World.Dispose();
        _entered.Dispose();
        Surface.Dispose();
        Assert.Empty(Messages);
    }

    protected static Camera AddCamera() => new SceneObject("Camera").AddComponent<Camera>(camera =>
    {
        camera.Clear = CameraClear.Color;
        camera.Background = Color.Black;
    });

    /// <summary>Shows a mesh, 2 metres before the camera unless told otherwise.</summary>
    protected static MeshRenderer Show(Mesh mesh, Color color, float z = 2, float x = 0, Material? material = null) =>
        new SceneObject(mesh.Name).AddComponent<MeshRenderer>(renderer =>
        {
            renderer.Transform.Position = new(x, 0, z);
            renderer.Mesh = mesh;
            renderer.Material = material ?? new Material("Unlit");
            renderer.Color = color;
        });

    /// <summary>Runs a frame and reads the pixel in the middle of the screen, or that many pixels from it.</summary>
    protected Color32 Middle(int right = 0, int up = 0)
    {
        World.Step();
        return PixelOf(Graphics.Screen, Size / 2 + right, Size / 2 + up);
    }

    protected static Color32 PixelOf(RenderTexture picture, int x, int y) => picture.Read().Get<Color32>()[y * picture.Width + x];

    protected static void AssertNear(Color expected, Color32 actual)
    {
        Color32 bytes = expected;
        int off = Math.Max(Math.Abs(bytes.R - actual.R), Math.Max(Math.Abs(bytes.G - actual.G), Math.Abs(bytes.B - actual.B)));
        Assert.True(off <= 2, $"expected {bytes}, got {actual}");
    }
}
