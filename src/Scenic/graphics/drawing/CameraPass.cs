/*
 * Draws what one camera sees into its target, or to the screen when it has none. Render collects
 * draw items in a list, has the plan order them and merge them into calls, and gives these to the
 * painter after clearing the target and uploading the camera's values. List, plan and painter are
 * filled anew for each camera, so one Render must be done with them before the next begins.
 */
using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>Renders one camera. It keeps its lists for the next one.</summary>
internal sealed unsafe class CameraPass(World world, Graphics graphics) : IDisposable
{
    // Falls over the viewer's left shoulder when the scene has no lights.
    private static readonly Vector3 s_lampDirection = Vector3.Normalize(new(0.45f, -0.75f, 0.5f));

    private readonly DrawList _list = new();
    private readonly CallPlan _plan = new();
    private readonly Painter _painter = new(graphics.Device, world.Report);

    public void Render(Camera camera)
    {
        // Runs before anything is gathered or the view is taken, so what listeners change still
        // counts for this picture.
        world.CallBeforeRender(camera);
        Gather(camera);
        var view = camera.GetView();
        _plan.Make(_list, view);
        _painter.Prepare(_plan);

        var target = camera.Target ?? graphics.Screen;
        Clear(camera, graphics.BeginDrawing(target));
        var block = Describe(camera, view);
        graphics.Upload(block);
        var calls = _plan.Calls;
        // Solid calls come first in the plan, so one cut parts them from the see-through ones:
        // with 5 calls, 3 of them solid, calls 0 to 2 are drawn before the listeners run and 3 to
        // 4 after. Drawing to the target ends before they get it. It is then begun again without a
        // clear, which would wipe out the solids, and the block is uploaded anew so that the rest
        // is drawn with this camera's values.
        if (camera.HasSolidsDrawnListeners)
        {
            _painter.Draw(calls[.._plan.SolidCalls], graphics.Globals);
            calls = calls[_plan.SolidCalls..];
            target.EndDrawing();
            camera.RaiseSolidsDrawn(target);
            graphics.BeginDrawing(target);
            graphics.Upload(block);
        }
        _painter.Draw(calls, graphics.Globals);
        target.EndDrawing();
        world.CallAfterRender(camera);
    }

    public void Dispose() => _painter.Dispose();

    private void Gather(Camera camera)
    {
        _list.Clear();
        var renderers = world.Renderers;
        for (int i = 0; i < renderers.Count; i++)
        {
            var renderer = renderers[i];
            if (!renderer.IsOn || !camera.Sees(renderer)) continue;
            try
            {
                renderer.Draw(camera, _list);
            }
            catch (Exception exception)
            {
                // One failing renderer doesn't cost the others their picture. Items it added
                // before it threw stay in the list.
                world.Report(exception, renderer);
            }
        }
        _list.AddAll(graphics.Frame, camera);
        graphics.Debug.MoveTo(_list);
        // The sky is an item like the others, so the queue of its material decides when it is
        // drawn.
        if (camera.Clear == CameraClear.Sky) _list.Add(new DrawItem(graphics.Sky) { VertexCount = 3 });
    }

    private void Clear(Camera camera, uint framebuffer)
    {
        if (camera.Clear == CameraClear.Nothing) return;
        var device = graphics.Device;
        // Without this, a last draw that had depth writes off would keep the depth from being
        // cleared.
        device.OpenMasks();
        var color = camera.Clear == CameraClear.Color ? camera.Background.ToVector4() : Color.Black.ToVector4();
        if (camera.Clear != CameraClear.Depth) device.Gl.ClearNamedFramebuffer(framebuffer, BufferKind.Color, 0, &color.X);
        // Depth 1 is the far plane, so whatever lies nearer passes. Colour, sky and depth cameras
        // all get here.
        device.Gl.ClearNamedFramebuffer(framebuffer, (BufferKind)GLEnum.DepthStencil, 0, 1, 0);
    }

    private CameraBlock Describe(Camera camera, in CameraView view)
    {
        Matrix4x4.Invert(view.ViewProjection, out var inverse);
        var (width, height) = camera.Size;
        // The last part of the position tells shaders the projection: 0 for orthographic, 1 for
        // perspective. The time starts over every 3600 seconds, so 3725 becomes 125; a float would
        // lose its fine steps as the number grew.
        var block = new CameraBlock
        {
            View = view.View,
            Projection = view.Projection,
            ViewProjection = view.ViewProjection,
            InverseViewProjection = inverse,
            Position = new(view.Position, camera.IsOrthographic ? 0 : 1),
            Screen = new(width, height, 1f / width, 1f / height),
            Time = new((float)(world.Time.Now % 3600), world.Time.Delta, 0, 0),
            AmbientAbove = graphics.AmbientAbove.ToVector4(),
            AmbientBelow = graphics.AmbientBelow.ToVector4(),
        };
        // Lights past the fourth are left out, in the order of the world's list. Places without a
        // light stay zero.
        int lights = Math.Min(world.Lights.Count, CameraBlock.MostLights);
        for (int i = 0; i < lights; i++)
        {
            block.LightDirections[i] = new(world.Lights[i].Transform.Forward, 0);
            block.LightColors[i] = (world.Lights[i].Color * world.Lights[i].Intensity).ToVector4();
        }
        if (lights == 0)
        {
            block.LightDirections[0] = new(s_lampDirection, 0);
            block.LightColors[0] = Light.DefaultColor.ToVector4();
        }
        return block;
    }
}
