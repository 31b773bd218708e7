using System.Collections.Concurrent;
using System.Reflection;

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

/// <summary>A kind of menu, tool or widget, of which any number can be made.</summary>
public sealed class Template
{
    private static readonly ConcurrentDictionary<string, Template> s_templates = [];
    private static readonly ProgramTypes s_types = new(Collect);

    private readonly Type _builder;

    private Template(string path, Type builder)
    {
        Name = path[(path.LastIndexOf('/') + 1)..];
        _builder = builder;
    }

    public string Name { get; }

    /// <summary>Null when no template has this path.</summary>
    public static Template? Find(string path)
    {
        if (s_templates.TryGetValue(path, out var known)) return known;
        s_types.ReadOn();
        return s_templates.GetValueOrDefault(path);
    }

    /// <summary>
    /// Makes an instance, named like the template. It is built asleep, then configured by the caller, then woken.
    /// </summary>
    public SceneObject Create(SceneObject? parent = null, Action<SceneObject>? configure = null)
    {
        var root = new SceneObject(Name, parent, active: false);
        try
        {
            ((ITemplate)Activator.CreateInstance(_builder)!).Build(root);
            configure?.Invoke(root);
        }
        catch
        {
            root.DestroyNow();
            throw;
        }
        root.SetActive(true);
        return root;
    }

    public override string ToString() => Name;

    private static void Collect(Type type)
    {
        if (type.GetCustomAttribute<TemplateAttribute>() is not { Path: var path }) return;
        if (!s_templates.TryAdd(path, new(path, type))) throw new InvalidOperationException($"Two templates have the path '{path}'.");
    }
}
