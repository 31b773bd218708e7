namespace Scenic;

/// <summary>A component that draws its object with one or more materials. Cameras that see its layer ask it each time they render.</summary>
public abstract class Renderer : Component
{
    private Slot[] _slots = [new()];

    private struct Slot
    {
        public Material? Material;
        public bool IsOwn;
        public PropertySet? Overrides;
    }

    /// <summary>The first material, which other renderers may use too.</summary>
    public Material? Material
    {
        get => _slots[0].Material;
        set => SetMaterial(0, value);
    }

    public int MaterialCount => _slots.Length;

    /// <summary>Within a queue, lower numbers are drawn first, however far they are.</summary>
    public int SortingOrder { get; set; }

    internal bool IsListed { get; set; }

    /// <summary>The one camera that may draw it, which is that of its canvas; none for things in the world.</summary>
    internal Camera? OnlyFor { get; set; }

    public void SetMaterials(params ReadOnlySpan<Material?> materials)
    {
        Array.Resize(ref _slots, Math.Max(materials.Length, 1));
        for (int i = 0; i < materials.Length; i++) SetMaterial(i, materials[i]);
    }

    /// <summary>The material as this renderer's own: the first call puts a copy in its place, which can be changed without touching others.</summary>
    public Material? OwnMaterial(int index = 0)
    {
        ref var slot = ref _slots[index];
        if (slot.Material == null || slot.IsOwn) return slot.Material;
        slot.IsOwn = true;
        return slot.Material = new Material(slot.Material);
    }

    /// <summary>Values for this renderer that go before those of the material. Cheaper than a material of its own.</summary>
    public PropertySet Overrides(int index = 0) => _slots[index].Overrides ??= new PropertySet();

    /// <summary>Adds what there is to draw. Called once for each camera, after the hooks before it renders.</summary>
    protected internal abstract void Draw(Camera camera, DrawList list);

    protected override void OnEnabled() => World.Renderers.Add(this);

    /// <summary>What to draw with the material at this place; null when there is none.</summary>
    private protected DrawItem? ItemAt(int index, in PlacedBox box)
    {
        ref readonly var slot = ref _slots[index];
        if (slot.Material == null) return null;
        return new DrawItem(slot.Material) { Overrides = slot.Overrides, Box = box, Order = SortingOrder };
    }

    private void SetMaterial(int index, Material? material)
    {
        if (_slots[index].Material == material) return;
        _slots[index].Material = material;
        _slots[index].IsOwn = false;
    }
}
