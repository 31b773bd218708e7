using System.Collections.Concurrent;
using System.Reflection;
using Ombrix.Core.Collections;

namespace Ombrix.Core.MVC;

/// <summary>
/// The state of a menu or widget, in properties that are fields with an initial value:
/// <code>public readonly PropertyBool Selected = new();</code>
/// The model owns them and counts their changes, and its view redraws when the count has moved.
/// Who changes a plain field calls <see cref="SaveChanges"/>.
/// </summary>
public abstract class Model : IReactive
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> s_Properties = new();

    internal int version;

    /// <summary>Takes over the properties. Fields get their initial values before a base constructor runs, so all are there.</summary>
    protected Model()
    {
        foreach (var field in s_Properties.GetOrAdd(GetType(), FindProperties))
            (field.GetValue(this) as PropertyBase)?.SetPrimaryListener(this);
    }

    public virtual int GetVersion() => version;
    public virtual void SaveChanges() => version++;

    /// <summary>The view's first step, before its own <c>EnterScene</c>: models link their forwarding properties here.</summary>
    public virtual void EnterScene(SceneObject stageObject) { }

    private static FieldInfo[] FindProperties(Type model)
    {
        var fields = new List<FieldInfo>();
        for (var type = model; type != typeof(Model); type = type!.BaseType)
            fields.AddRange(type!.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        return [.. fields.Where(field => field.FieldType.IsAssignableTo(typeof(PropertyBase)))];
    }
}
