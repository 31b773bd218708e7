using Scenic;

namespace Gallery;

/// <summary>Something the engine can do, to look at. Each page is one file in <c>pages/</c>; the gallery finds it by itself.</summary>
abstract class Page
{
    /// <summary>The page's name, which is that of its type.</summary>
    public string Name => GetType().Name;

    /// <summary>Where the page stands among the others.</summary>
    public virtual int Place => 100;

    /// <summary>Puts the page's objects into the empty scene of the current world.</summary>
    public abstract void Build();

    public static IReadOnlyList<Page> All { get; } =
        [.. typeof(Page).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Page))).Select(type => (Page)Activator.CreateInstance(type)!).OrderBy(page => page.Place)];

    protected static Camera AddCamera(Vector3 position, Vector3 lookAt) => new SceneObject("Camera").AddComponent<Camera>(camera =>
    {
        camera.Transform.Position = position;
        camera.Transform.LookAt(lookAt);
        camera.FieldOfView = 40;
    });

    protected static MeshRenderer Add(Mesh mesh, Vector3 position, Material material, Color color, SceneObject? parent = null) =>
        new SceneObject(mesh.Name, parent).AddComponent<MeshRenderer>(renderer =>
        {
            renderer.Transform.LocalPosition = position;
            renderer.Mesh = mesh;
            renderer.Material = material;
            renderer.Color = color;
        });
}
