using System.Numerics;
using BenchmarkDotNet.Attributes;
using Ombrix.Core;
using Ombrix.Core.MVC;
using Ombrix.Core.MVC.Example;
using Scenic;

namespace Benchmarks;

/// <summary>What menus of thousands of widgets cost: idle frames, settings that change nothing, events, and the memory of a button's model.</summary>
[MemoryDiagnoser]
public class MvcBenchmarks
{
    private const int Views = 10_000;

    private readonly World _idle = new(), _menus = new();
    private readonly PropertyInt _number = new(7);
    private readonly PropertyVector3 _size = new(Vector3.One);
    private Listener _sender = null!;

    private sealed class StillView : View<LabelModel>;

    private sealed class LabelModel : Model
    {
        public readonly PropertyText Text = new("--");
    }

    private sealed class Listener : Controller
    {
        public int Hovers;
        protected override void EnterScene() => ReceiveEvent<bool, Listener>("ColliderHover", (_, _) => Hovers++);
    }

    [GlobalSetup]
    public void Setup()
    {
        using (_idle.Enter())
        {
            for (int i = 0; i < Views; i++) new SceneObject("label").AddComponent<StillView>();
            _idle.Step();
            _idle.Step();
        }
        _menus.OwnProcess();
        var button = new SceneObject("button", new SceneObject("menu"));
        button.AddComponent<Listener>();
        _sender = new SceneObject("collider", button).AddComponent<Listener>();
        _menus.Step();
    }

    [Benchmark(OperationsPerInvoke = Views)]
    public void IdleView() => _idle.Step(0.011);

    [Benchmark]
    public void EqualSet() => _number.Set(7);

    [Benchmark]
    public void EqualVectorSet() => _size.Set(Vector3.One);

    [Benchmark]
    public void EventToParent() => _sender.SendEventToParent("ColliderHover", true.Boxed(), _sender);

    /// <summary>A model with three properties of each of twelve kinds. A button's has three times as many.</summary>
    [Benchmark]
    public Model NewModel() => new PropTesterModel();
}
