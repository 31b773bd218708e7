using System.Collections.Concurrent;
using System.Reflection;

namespace Ombrix.Core.MVC;

/// <summary>A view of whatever model.</summary>
public interface IView;

/// <summary>
/// Owns a model and draws it. Whoever changes the model needn't tell the view: it looks at the model's version in every frame.
/// Views come before controllers, which find the model ready in their <see cref="Controller.EnterScene"/>.
/// </summary>
[HookOrder(-100)]
public abstract class View<M> : Behaviour, IView where M : Model, new()
{
    private const int NeverDrawn = -1;

    private static readonly ConcurrentDictionary<Type, bool> s_Animated = new();

    public readonly M model = new();
    private readonly bool _animated;
    private bool _prepared;
    private int _version = NeverDrawn;

    protected View() => _animated = s_Animated.GetOrAdd(GetType(), IsAnimated);

    public M GetModel() => model;

    /// <summary>Runs once, on the view's first frame.</summary>
    protected virtual void EnterScene() { }

    /// <summary>Draws the model. Runs on the first frame and after each frame in which the model changed.</summary>
    protected virtual void UpdateOnChange(M model) { }

    /// <summary>Runs in every frame, for what moves by itself.</summary>
    protected virtual void UpdateOnFrame(M model) { }

    /// <summary>Runs once, when the view that entered is destroyed.</summary>
    protected virtual void ExitScene() { }

    /// <summary>Leaves and enters the scene again, and draws. A failure is reported and leaves the view out of the scene.</summary>
    public void Refresh()
    {
        try
        {
            UnPrepare();
            Render();
        }
        catch (Exception error)
        {
            World.Report(new EngineMessage(MessageKind.Error, $"Editor: Unable to update view: {error}"));
            UnPrepare();
        }
    }

    public SceneObject? FindObjectInDirectChildren(string name) => Object.FindChild(name);

    /// <summary>The model of the view on the direct child with this name.</summary>
    public CM? FindModelInDirectChildren<CV, CM>(string name) where CV : View<CM> where CM : Model, new() =>
        FindObjectInDirectChildren(name)?.GetComponent<CV>()?.model;

    /// <summary>The models of the views below the object, by what the mapping says for each view's tag.</summary>
    public Dictionary<KeyType, ModelType> FindButtonMapping<KeyType, ModelType, ViewType>(SceneObject parent, Dictionary<string, KeyType> mapping)
        where KeyType : notnull where ModelType : Model, new() where ViewType : View<ModelType>
    {
        var models = new Dictionary<KeyType, ModelType>(mapping.Count);
        foreach (var (tagKey, key) in mapping) models[key] = FindTagged<ModelType, ViewType>(parent, tagKey);
        return models;
    }

    /// <summary>Fills the array with the models of the views that are tagged with the names of the enumerators 0, 1 and so on.</summary>
    public static void FillModelArrayWithEnum<ModelType, ViewType>(ModelType[] array, SceneObject parent, Type enumType, int count)
        where ModelType : Model, new() where ViewType : View<ModelType>
    {
        for (int i = 0; i < count; i++) array[i] = FindTagged<ModelType, ViewType>(parent, Enum.ToObject(enumType, i).ToString()!);
    }

    protected sealed override void OnFirstFrame() => Render();

    protected sealed override void OnFrame() => Render();

    protected override void OnEnabled()
    {
        if (_prepared) Render();
    }

    protected sealed override void OnDestroyed() => UnPrepare();

    private void Render()
    {
        if (model.version != _version) Redraw();
        if (_animated) UpdateOnFrame(model);
    }

    private void Redraw()
    {
        Prepare();
        _version = model.version;                             // before drawing: what changes meanwhile is drawn in the next frame
        UpdateOnChange(model);
    }

    private void Prepare()
    {
        if (_prepared) return;
        _prepared = true;
        model.EnterScene(Object);
        EnterScene();
    }

    private void UnPrepare()
    {
        if (!_prepared) return;
        _prepared = false;
        _version = NeverDrawn;
        ExitScene();
    }

    private static ModelType FindTagged<ModelType, ViewType>(SceneObject parent, string tagKey) where ModelType : Model, new() where ViewType : View<ModelType> =>
        Tag.findInChildren(parent, tagKey)?.GetComponent<ViewType>()?.model
            ?? throw new KeyNotFoundException($"'{parent}' holds no {typeof(ViewType).Name} with the tag '{tagKey}'.");

    private static bool IsAnimated(Type view)
    {
        var update = view.GetMethod(nameof(UpdateOnFrame), BindingFlags.Instance | BindingFlags.NonPublic, [typeof(M)]);
        return update!.DeclaringType != typeof(View<M>);
    }
}
