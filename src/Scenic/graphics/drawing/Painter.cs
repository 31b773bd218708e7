/*
 * Issues a plan's calls as OpenGL draws. Prepare sends the plan's objects to a storage buffer,
 * which Draw then binds, so it has to run before Draw for the same plan. Each call finds its own
 * objects there from its FirstObject on.
 */
using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>Draws the calls that a plan makes.</summary>
internal sealed unsafe class Painter(GraphicsDevice device, Action<Exception, object> report) : IDisposable
{
    private StructuredBuffer? _objects;

    /// <summary>Sends the objects that the calls draw to the GPU.</summary>
    public void Prepare(CallPlan plan)
    {
        var objects = plan.Objects;
        if (objects.IsEmpty) return;
        // Sizes are powers of two from 256 up: 300 objects get room for 512, and the buffer is
        // replaced only when more than that come.
        if (_objects == null || _objects.Count < objects.Length)
        {
            _objects?.Dispose();
            _objects = new StructuredBuffer((int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(objects.Length, 256)), sizeof(MeshInstance));
        }
        _objects.Set(objects);
    }

    public void Draw(ReadOnlySpan<DrawCall> calls, PropertySet globals)
    {
        if (_objects != null) device.Gl.BindBufferBase(BufferTargetARB.ShaderStorageBuffer, GpuProgram.ObjectsBinding, _objects.NameOn(device));
        foreach (ref readonly var call in calls)
        {
            // Caught for each call, so that one that fails is reported and the rest are still
            // drawn.
            try
            {
                Draw(call, globals);
            }
            catch (Exception exception)
            {
                report(exception, $"drawing {call.Kind.Item.Mesh?.ToString() ?? "vertices"} with {call.Kind.Item.Material}");
            }
        }
    }

    public void Dispose() => _objects?.Dispose();

    private void Draw(in DrawCall call, PropertySet globals)
    {
        var (gl, item) = (device.Gl, call.Kind.Item);
        if (device.ProgramOf(item.Material.Shader) is not { } program) return;
        var mesh = item.Mesh?.BuffersOn(device);
        device.Use(program);
        device.Apply(item.Material.State, call.Kind.IsMirrored);
        device.BindVertexArray(mesh?.Name ?? device.EmptyVertexArray);
        program.Apply(item.Overrides, item.Material, globals);
        // Instance numbers in a shader start at 0 in each draw, so the program needs the offset of
        // the call's objects.
        if (program.FirstObject >= 0) gl.ProgramUniform1(program.Name, program.FirstObject, call.FirstObject);
        // With this buffer bound, the null given to the indirect draws means its first byte.
        if (item.Arguments != null) gl.BindBuffer(BufferTargetARB.DrawIndirectBuffer, item.Arguments.NameOn(device));

        // Without a mesh, zero objects still draw once; with one, they draw nothing unless
        // arguments are given.
        if (mesh == null)
        {
            var type = MeshBuffers.TypeOf(item.Topology);
            if (item.Arguments != null) gl.DrawArraysIndirect(type, null);
            else gl.DrawArraysInstanced(type, 0, (uint)item.VertexCount, (uint)Math.Max(call.ObjectCount, 1));
        }
        else
        {
            // The draw wants an offset in bytes: first index 6 becomes 12 with 16-bit indices,
            // otherwise 24.
            var (first, count, type) = mesh.Part(item.SubMesh);
            if (item.Arguments != null) gl.DrawElementsIndirect(type, mesh.IndexType, null);
            else if (count > 0 && call.ObjectCount > 0)
                gl.DrawElementsInstanced(type, (uint)count, mesh.IndexType, (void*)(first * (mesh.IndexType == DrawElementsType.UnsignedShort ? 2 : 4)), (uint)call.ObjectCount);
            else return;
        }
        device.Cost.DrawCalls++;
        device.Cost.Instances += call.ObjectCount;
    }
}
