using System.Reflection;
using System.Threading;

namespace Scenic;

/// <summary>Makes the objects of one kind of menu, tool or widget. Marked with <see cref="TemplateAttribute"/>, it is found by its path.</summary>
public interface ITemplate
{
    /// <summary>Adds children and components to the new object and sets their models' values. Nothing of it is awake yet.</summary>
    void Build(SceneObject root);
}

/// <summary>The resource path under which a template is found, "Ombrix-Keyboard" for example.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TemplateAttribute(string path) : Attribute
{
    public string Path => path;
}

/// <summary>All templates of the loaded assemblies.</summary>
public static class Templates
{
    private static readonly Lock s_lock = new();
    private static readonly HashSet<Assembly> s_read = [];
    private static readonly Dictionary<string, Type> s_templates = [];

    public static bool Exists(string path) => Find(path) != null;

    /// <summary>
    /// Makes an instance, named like its template. It is built asleep, then configured by the caller, then woken.
    /// </summary>
    public static SceneObject Create(string path, SceneObject? parent = null, Action<SceneObject>? configure = null)
    {
        var type = Find(path) ?? throw new ArgumentException($"There is no template '{path}'.");
        var root = new SceneObject(path[(path.LastIndexOf('/') + 1)..], parent, active: false);
        ((ITemplate)Activator.CreateInstance(type)!).Build(root);
        configure?.Invoke(root);
        root.SetActive(true);
        return root;
    }

    // The catalogue only grows, with assemblies that were loaded since it was last asked for something it lacks.
    private static Type? Find(string path)
    {
        lock (s_lock)
        {
            if (s_templates.TryGetValue(path, out var known)) return known;
            foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
                if (!assembly.IsDynamic && s_read.Add(assembly)) Read(assembly);
            return s_templates.GetValueOrDefault(path);
        }
    }

    private static void Read(Assembly assembly)
    {
        string engine = typeof(Templates).Assembly.GetName().Name!;
        if (assembly != typeof(Templates).Assembly && !assembly.GetReferencedAssemblies().Any(name => name.Name == engine)) return;
        foreach (var type in assembly.GetTypes())
            if (type.GetCustomAttribute<TemplateAttribute>() is { } template) s_templates.Add(template.Path, type);
    }
}
