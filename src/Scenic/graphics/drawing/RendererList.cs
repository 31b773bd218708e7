namespace Scenic;

/// <summary>The renderers that are switched on, in the order in which they were. Those switched off leave at the next sweep, so that closing a menu stays cheap.</summary>
internal sealed class RendererList
{
    private readonly List<Renderer> _renderers = [];

    public int Count => _renderers.Count;
    public Renderer this[int index] => _renderers[index];

    public void Add(Renderer renderer)
    {
        if (renderer.IsListed) return;
        renderer.IsListed = true;
        _renderers.Add(renderer);
    }

    public void Sweep() => _renderers.RemoveAll(static renderer =>
    {
        if (renderer.IsOn) return false;
        renderer.IsListed = false;
        return true;
    });
}
