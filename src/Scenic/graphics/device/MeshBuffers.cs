/*
 * Keeps a mesh's vertex channels in one structured buffer and its indices in another, and ties
 * both to a vertex array for drawing. Update does the work: it sends the channels marked as
 * changed, sets up the attributes again, and rebuilds the index buffer with the list of parts when
 * the indices changed. A buffer can't grow, so a new size means a new buffer. The vertices, the
 * index type and the parts hold nothing of use before the first Update.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>A mesh on the GPU: one buffer with its channels one after the other, and one with its indices.</summary>
internal sealed unsafe class MeshBuffers(GraphicsDevice device) : IDisposable
{
    public const uint PositionSlot = 0, NormalSlot = 1, Uv0Slot = 2, Uv1Slot = 3, ColorSlot = 4;

    private readonly GpuHandle _array = new(device, GpuKind.VertexArray, device.Gl.CreateVertexArray());
    private readonly List<(int First, int Count, PrimitiveType Type)> _parts = [];
    private StructuredBuffer? _vertices, _indices;
    private int _size;

    public GraphicsDevice Device => device;
    public uint Name => _array.Name;

    /// <summary>All channels as floats: positions first, then normals.</summary>
    public StructuredBuffer Vertices => _vertices!;

    public DrawElementsType IndexType { get; private set; }

    /// <summary>Which indices a part has, and what they join.</summary>
    public (int First, int Count, PrimitiveType Type) Part(int subMesh) => subMesh < _parts.Count ? _parts[subMesh] : default;

    public static PrimitiveType TypeOf(Topology topology) => topology switch
    {
        Topology.Triangles => PrimitiveType.Triangles,
        Topology.Lines => PrimitiveType.Lines,
        _ => PrimitiveType.Points,
    };

    public void Update(Mesh mesh)
    {
        // Bytes of all channels, with the same element sizes by which Put moves the offset. Four
        // vertices with normals and one set of texture places take 48 + 48 + 32 = 128.
        int size = mesh.VertexCount * 12 + mesh.Normals.Length * 12 + (mesh.Uv0.Length + mesh.Uv1.Length) * 8 + mesh.Colors.Length * 4;
        var changed = mesh.Changed;
        if (_vertices == null || size != _size)
        {
            _vertices?.Dispose();
            // Counted in records of 4 bytes, so 128 bytes make 32. An empty mesh still gets one
            // record, since a buffer refuses a count of zero.
            _vertices = new StructuredBuffer(Math.Max(size, 4) / 4, 4);
            _size = size;
            // The new buffer holds none of the old data, so unchanged channels must be sent again
            // too.
            changed = MeshChannels.All;
        }
        // Runs through the calls below, whose order is the layout. Unchanged channels must go
        // through Put as well, or those after them would land in the wrong place.
        int offset = 0;
        Put(PositionSlot, mesh.Positions, 3, VertexAttribType.Float, changed.HasFlag(MeshChannels.Positions), ref offset);
        Put(NormalSlot, mesh.Normals, 3, VertexAttribType.Float, changed.HasFlag(MeshChannels.Normals), ref offset);
        Put(Uv0Slot, mesh.Uv0, 2, VertexAttribType.Float, changed.HasFlag(MeshChannels.Uv0), ref offset);
        Put(Uv1Slot, mesh.Uv1, 2, VertexAttribType.Float, changed.HasFlag(MeshChannels.Uv1), ref offset);
        Put(ColorSlot, mesh.Colors, 4, VertexAttribType.UnsignedByte, changed.HasFlag(MeshChannels.Colors), ref offset);
        if (changed.HasFlag(MeshChannels.Indices)) PutIndices(mesh);
    }

    public void Dispose()
    {
        _array.Dispose();
        _vertices?.Dispose();
        _indices?.Dispose();
    }

    // A channel that the mesh lacks is switched off, and reads as zero; colours as white.
    private void Put<T>(uint slot, ReadOnlySpan<T> values, int components, VertexAttribType type, bool changed, ref int offset) where T : unmanaged
    {
        var gl = device.Gl;
        if (values.IsEmpty)
        {
            // The offset stays as it is, so the next channel takes this place.
            gl.DisableVertexArrayAttrib(Name, slot);
            return;
        }
        // Set counts its start in records of the type it is given; as bytes, that is the byte
        // offset.
        if (changed) _vertices!.Set(MemoryMarshal.AsBytes(values), offset);
        gl.VertexArrayVertexBuffer(Name, slot, _vertices!.NameOn(device), offset, (uint)sizeof(T));
        // Colour bytes are normalised, so 255 reads as 1. The relative offset is 0 because each
        // slot has a binding of its own that starts at its channel.
        gl.VertexArrayAttribFormat(Name, slot, components, type, type == VertexAttribType.UnsignedByte, 0);
        gl.VertexArrayAttribBinding(Name, slot, slot);
        gl.EnableVertexArrayAttrib(Name, slot);
        offset += values.Length * sizeof(T);
    }

    private void PutIndices(Mesh mesh)
    {
        _parts.Clear();
        int count = 0;
        for (int i = 0; i < mesh.SubMeshCount; i++)
        {
            int length = mesh.IndicesOf(i).Length;
            // Parts of 6 and 4 indices become (0, 6) and (6, 4).
            _parts.Add((count, length, TypeOf(mesh.TopologyOf(i))));
            count += length;
        }

        // With 65535 vertices the highest index is 65534, which still fits 16 bits.
        bool isShort = mesh.VertexCount <= ushort.MaxValue;
        IndexType = isShort ? DrawElementsType.UnsignedShort : DrawElementsType.UnsignedInt;
        // Two short indices share a record of 4 bytes, and an odd one takes a whole record: 7
        // indices need 4.
        int words = isShort ? (count + 1) / 2 : count;
        if (_indices == null || _indices.Count != Math.Max(words, 1))
        {
            _indices?.Dispose();
            _indices = new StructuredBuffer(Math.Max(words, 1), 4);
            // The vertex array remembers its index buffer, so this is needed only when the buffer
            // is a new one.
            device.Gl.VertexArrayElementBuffer(Name, _indices.NameOn(device));
        }
        if (isShort) UploadIndices<ushort>(mesh, count);
        else UploadIndices<uint>(mesh, count);
    }

    private void UploadIndices<T>(Mesh mesh, int count) where T : unmanaged, IBinaryInteger<T>
    {
        var all = new T[count];
        int next = 0;
        for (int i = 0; i < mesh.SubMeshCount; i++)
            foreach (int index in mesh.IndicesOf(i))
            {
                // As unsigned, a negative index becomes a huge one, so one test catches both ends.
                // It throws before anything is uploaded.
                if ((uint)index >= (uint)mesh.VertexCount)
                    throw new InvalidOperationException($"{mesh} has an index {index}, but {mesh.VertexCount} vertices.");
                all[next++] = T.CreateTruncating(index);
            }
        _indices!.Set<T>(all);
    }
}
