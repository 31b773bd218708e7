using Scenic;

namespace Gallery.Pages;

/// <summary>A mask writes its number into the stencil, and things that ask for that number show only there: the spheres end at the panes' edges.</summary>
sealed class Masks : Page
{
    public override int Place => 40;

    public override void Build()
    {
        AddCamera(new(0, 0, -8), Vector3.Zero).Clear = CameraClear.Color;
        for (int i = 1; i <= 3; i++)
        {
            float x = (i - 2) * 2.3f;
            var mask = new Material("Mask") { Queue = RenderQueue.Opaque - 1 };
            var masked = new Material("Lit");
            mask.Set("_Stencil", i);
            masked.Set("_Stencil", i);
            masked.Set("_StencilComp", (int)Compare.Equal);
            Add(Primitives.Quad, new(x, 0, 0), new Material("Unlit"), new(0.9f, 0.92f, 0.95f)).Transform.LocalScale = new(2, 2, 1);
            Add(Primitives.Quad, new(x, 0, -0.01f), mask, Color.White).Transform.LocalScale = new(2, 2, 1);
            Add(Primitives.Sphere, new(x + 0.5f, -0.4f, -1), masked, new(0.95f, 0.55f, 0.3f)).Transform.LocalScale = new(1.8f);
            Add(Primitives.Sphere, new(x - 0.6f, 0.5f, -1), masked, new(0.3f, 0.6f, 0.9f)).Transform.LocalScale = new(1.2f);
        }
    }
}
