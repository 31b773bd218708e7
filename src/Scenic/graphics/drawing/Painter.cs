using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>Draws a sorted list in as few calls as its order allows.</summary>
internal sealed unsafe class Painter(GraphicsDevice device, Action<Exception, object> report) : IDisposable
{
    private static readonly ShaderProperty s_baseColor = "_BaseColor", s_texturePlace = "_BaseMap_ST";

    private readonly List<Call> _calls = [];
    private MeshInstance[] _instances = new MeshInstance[256];
    private int _instanceCount;
    private StructuredBuffer? _objects;

    private record struct Call(DrawItem Item, bool IsMirrored, int FirstObject, int ObjectCount);

    /// <summary>Gathers the calls and uploads the objects they draw.</summary>
    public void Prepare(DrawList list, DrawOrder order)
    {
        _calls.Clear();
        _instanceCount = 0;
        var entries = list.Entries;
        for (int i = 0; i < order.Count; i++)
        {
            ref readonly var entry = ref entries[order[i]];
            Add(entry.Item, list.InstancesOf(entry));
        }
        if (_instanceCount > 0) Upload(_instances.AsSpan(0, _instanceCount));
    }

    public void Draw(PropertySet globals)
    {
        if (_objects != null) device.Gl.BindBufferBase(BufferTargetARB.ShaderStorageBuffer, GpuProgram.ObjectsBinding, _objects.NameOn(device));
        foreach (var call in _calls)
        {
            try
            {
                Draw(call, globals);
            }
            catch (Exception exception)
            {
                report(exception, $"drawing {call.Item.Mesh?.ToString() ?? "vertices"} with {call.Item.Material}");
            }
        }
    }

    public void Dispose() => _objects?.Dispose();

    private void Add(in DrawItem item, ReadOnlySpan<MeshInstance> instances)
    {
        bool isMirrored = !instances.IsEmpty && instances[0].LocalToWorld.GetDeterminant() < 0;
        int first = _instanceCount;
        AddInstances(item, instances);
        if (_calls.Count > 0 && item.Mesh != null && item.Arguments == null)
        {
            ref var last = ref CollectionsMarshal.AsSpan(_calls)[^1];
            if (last.Item.Mesh == item.Mesh && last.Item.SubMesh == item.SubMesh && last.Item.Material == item.Material && last.Item.Arguments == null
                && last.IsMirrored == isMirrored && PropertySet.CanShareCall(last.Item.Overrides, item.Overrides))
            {
                last.ObjectCount += instances.Length;
                return;
            }
        }
        _calls.Add(new(item, isMirrored, first, instances.Length));
    }

    private void AddInstances(in DrawItem item, ReadOnlySpan<MeshInstance> instances)
    {
        if (_instanceCount + instances.Length > _instances.Length)
            Array.Resize(ref _instances, Math.Max(_instanceCount + instances.Length, _instances.Length * 2));
        var added = _instances.AsSpan(_instanceCount, instances.Length);
        instances.CopyTo(added);
        _instanceCount += instances.Length;

        if (Find(item, s_baseColor, out var value))
        {
            var color = Color.FromVector4(value);
            foreach (ref var instance in added) instance.Color *= color;
        }
        if (Find(item, s_texturePlace, out var place))
            foreach (ref var instance in added) instance.TexturePlace = Within(instance.TexturePlace, place);
    }

    private static bool Find(in DrawItem item, ShaderProperty property, out Vector4 value) =>
        item.Overrides != null && item.Overrides.TryGetVector(property, out value) || item.Material.TryGetVector(property, out value);

    private static Vector4 Within(Vector4 inner, Vector4 outer) =>
        new(inner.X * outer.X, inner.Y * outer.Y, inner.Z * outer.X + outer.Z, inner.W * outer.Y + outer.W);

    private void Upload(ReadOnlySpan<MeshInstance> instances)
    {
        if (_objects == null || _objects.Count < instances.Length)
        {
            _objects?.Dispose();
            _objects = new StructuredBuffer(_instances.Length, sizeof(MeshInstance));
        }
        _objects.Set(instances);
    }

    private void Draw(in Call call, PropertySet globals)
    {
        var (gl, item) = (device.Gl, call.Item);
        if (device.ProgramOf(item.Material.Shader) is not { } program) return;
        var mesh = item.Mesh?.BuffersOn(device);
        device.Use(program);
        device.Apply(item.Material.State, call.IsMirrored);
        device.BindVertexArray(mesh?.Name ?? device.EmptyVertexArray);
        program.Apply(item.Overrides, item.Material, globals);
        if (program.FirstObject >= 0) gl.ProgramUniform1(program.Name, program.FirstObject, call.FirstObject);
        if (item.Arguments != null) gl.BindBuffer(BufferTargetARB.DrawIndirectBuffer, item.Arguments.NameOn(device));

        if (mesh == null)
        {
            var type = MeshBuffers.TypeOf(item.Topology);
            if (item.Arguments != null) gl.DrawArraysIndirect(type, null);
            else gl.DrawArraysInstanced(type, 0, (uint)item.VertexCount, (uint)Math.Max(call.ObjectCount, 1));
        }
        else
        {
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
