/*
 * Compiles and links shader stages, then feeds the program from property sets. Link makes the
 * program, and the constructor asks OpenGL for its uniforms and storage blocks and settles their
 * units and bindings once, so that Apply only looks up values by property. Plain values stay in
 * the program and are sent when they change; textures and buffers are handed over at each Apply,
 * since their bindings belong to the context. Apply therefore has to come before the draw that
 * uses them.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>A linked shader, with the places where it takes its values.</summary>
internal sealed unsafe partial class GpuProgram : IDisposable
{
    /// <summary>The engine's own list of what is drawn sits at this binding; shaders' own buffers follow.</summary>
    public const int ObjectsBinding = 0;

    private readonly GraphicsDevice _device;
    private readonly GpuHandle _handle;
    private readonly string _title;
    private readonly List<Uniform> _uniforms = [];
    private readonly List<(ShaderProperty Property, uint Binding)> _buffers = [];

    private sealed class Uniform(string name, int location, UniformType type, int unit)
    {
        public readonly ShaderProperty Property = name;
        public readonly int Location = location;
        public readonly UniformType Type = type;
        public readonly int Unit = unit;                       // of a texture or image, else -1
        /// <summary>
        /// Every plain type is kept in a matrix, a vector in its first row. Default is what the
        /// program held after linking, Value what it holds now.
        /// </summary>
        public Matrix4x4 Default, Value;
    }

    private GpuProgram(GraphicsDevice device, GpuHandle handle, string title)
    {
        _device = device;
        _handle = handle;
        _title = title;
        // Must be known before FindUniforms, which leaves this uniform out and judges per-instance
        // names by it.
        FirstObject = device.Gl.GetUniformLocation(Name, "_FirstObject");
        FindUniforms();
        FindBuffers();
    }

    public uint Name => _handle.Name;

    /// <summary>Where to say which of the engine's objects a draw begins with; -1 when the shader doesn't ask.</summary>
    public int FirstObject { get; }

    public static GpuProgram Link(GraphicsDevice device, string title, Func<int, string> fileOf, params ReadOnlySpan<(ShaderType Type, string Source)> stages)
    {
        var gl = device.Gl;
        uint name = gl.CreateProgram();
        // Owned from the start, so that the catch below frees the program when a stage or the link
        // fails.
        var handle = new GpuHandle(device, GpuKind.Program, name);
        try
        {
            foreach (var (type, source) in stages)
            {
                uint stage = gl.CreateShader(type);
                gl.ShaderSource(stage, source);
                gl.CompileShader(stage);
                bool compiled = gl.GetShader(stage, ShaderParameterName.CompileStatus) != 0;
                string log = compiled ? "" : gl.GetShaderInfoLog(stage);
                gl.AttachShader(name, stage);
                // OpenGL only marks an attached shader here and frees it with the program. Its log
                // has to be read before.
                gl.DeleteShader(stage);
                if (!compiled) throw Failure(title, log, fileOf);
            }
            gl.LinkProgram(name);
            if (gl.GetProgram(name, ProgramPropertyARB.LinkStatus) == 0) throw Failure(title, gl.GetProgramInfoLog(name), fileOf);
            return new GpuProgram(device, handle, title);
        }
        catch
        {
            handle.Dispose();
            throw;
        }
    }

    /// <summary>Hands the shader its values, each from the first set that has it, else the one its source gives.</summary>
    public void Apply(params ReadOnlySpan<PropertySet?> sets)
    {
        // A uniform that no set holds goes back to its default; otherwise the value of the
        // previous draw would stay in the program.
        foreach (var uniform in _uniforms)
        {
            ref readonly var entry = ref Find(uniform.Property, sets);
            if (uniform.Unit >= 0) Bind(uniform, Unsafe.IsNullRef(in entry) ? null : entry.Resource as Texture);
            else Set(uniform, in Unsafe.IsNullRef(in entry) ? ref uniform.Default : ref entry.Value);
        }
        foreach (var (property, binding) in _buffers)
        {
            ref readonly var entry = ref Find(property, sets);
            // A missing entry and a resource of another kind both end as null, and the device's
            // Nothing takes the place.
            var buffer = Unsafe.IsNullRef(in entry) ? null : entry.Resource as StructuredBuffer;
            _device.Gl.BindBufferBase(BufferTargetARB.ShaderStorageBuffer, binding, (buffer ?? _device.Nothing).NameOn(_device));
        }
    }

    public void Dispose() => _handle.Dispose();

    /// <summary>
    /// Earlier sets win, and null sets are skipped. Not found is a null reference, which callers
    /// must test with Unsafe.IsNullRef before they read from it.
    /// </summary>
    private static ref readonly PropertySet.Entry Find(ShaderProperty property, ReadOnlySpan<PropertySet?> sets)
    {
        foreach (var set in sets)
        {
            if (set == null) continue;
            ref readonly var entry = ref set.Find(property);
            if (!Unsafe.IsNullRef(in entry)) return ref entry;
        }
        return ref Unsafe.NullRef<PropertySet.Entry>();
    }

    private void Bind(Uniform uniform, Texture? texture)
    {
        texture ??= _device.White;
        // Samplers and images have separate binding points. An image is bound at its first level
        // with all its layers, so that a shader can reach the whole of a 3D texture.
        if (!IsImage(uniform.Type)) _device.BindTexture(uniform.Unit, texture.NameOn(_device));
        else _device.Gl.BindImageTexture((uint)uniform.Unit, texture.NameOn(_device), 0, true, 0, BufferAccessARB.ReadWrite, texture.Format.Internal());
    }

    private void Set(Uniform uniform, in Matrix4x4 value)
    {
        // Spares the call when the program holds this value already. That works only while plain
        // uniforms are changed through here alone.
        if (uniform.Value == value) return;
        uniform.Value = value;
        var gl = _device.Gl;
        int location = uniform.Location;
        switch (uniform.Type)
        {
            case UniformType.Float: gl.ProgramUniform1(Name, location, value.M11); break;
            case UniformType.FloatVec2: gl.ProgramUniform2(Name, location, value.M11, value.M12); break;
            case UniformType.FloatVec3: gl.ProgramUniform3(Name, location, value.M11, value.M12, value.M13); break;
            case UniformType.FloatVec4: gl.ProgramUniform4(Name, location, value.M11, value.M12, value.M13, value.M14); break;
            // Whole numbers travel as floats: a fraction is cut off, and beyond 16,777,216 not
            // each number can be told apart.
            case UniformType.Int or UniformType.Bool: gl.ProgramUniform1(Name, location, (int)value.M11); break;
            case UniformType.UnsignedInt: gl.ProgramUniform1(Name, location, (uint)value.M11); break;
            case UniformType.IntVec3: gl.ProgramUniform3(Name, location, (int)value.M11, (int)value.M12, (int)value.M13); break;
            case UniformType.FloatMat4:
                // Sent without transposing: the rows of Matrix4x4 arrive as GLSL's columns, so
                // that a row vector times the matrix here is the matrix times a column vector
                // there.
                fixed (float* first = &value.M11) gl.ProgramUniformMatrix4(Name, location, 1, false, first);
                break;
        }
    }

    private void FindUniforms()
    {
        var gl = _device.Gl;
        int count = gl.GetProgram(Name, ProgramPropertyARB.ActiveUniforms), textures = 0, images = 0;
        for (uint i = 0; i < count; i++)
        {
            string name = gl.GetActiveUniform(Name, i, out _, out UniformType type);
            int location = gl.GetUniformLocation(Name, name);
            if (location < 0 || location == FirstObject) continue;                       // the first are members of a block
            // A value per instance can't be a uniform in a shader that reads the engine's objects,
            // as one call draws many of them. Without _FirstObject such a uniform is allowed.
            if (PropertySet.IsPerInstance(name) && FirstObject >= 0)
                throw new ShaderException($"{_title}: '{name}' comes with each OBJECT, since things of different colours share a call.");
            // Textures and images are counted apart: two samplers and an image get units 0, 1 and
            // 0. Plain values get -1, by which Apply tells them from the rest.
            int unit = IsImage(type) ? images++ : IsSampler(type) ? textures++ : -1;
            var uniform = new Uniform(name, location, type, unit);
            _uniforms.Add(uniform);
            // The unit is written once and stays; later only what is bound to it changes.
            if (unit >= 0) gl.ProgramUniform1(Name, location, unit);
            else if (IsValue(type)) uniform.Default = uniform.Value = ReadDefault(location, type);
            else throw new ShaderException($"{_title}: '{name}' has the type {type}, which properties can't hold.");
        }
    }

    private Matrix4x4 ReadDefault(int location, UniformType type)
    {
        Matrix4x4 value = default;
        // Whole numbers must be fetched as integers and are then turned into floats, the form in
        // which Set expects them. Floats are written straight into the matrix from M11 on, in the
        // order in which Set sends them.
        if (type is UniformType.Int or UniformType.Bool or UniformType.UnsignedInt or UniformType.IntVec3)
        {
            int* whole = stackalloc int[4];
            _device.Gl.GetUniform(Name, location, whole);
            (value.M11, value.M12, value.M13) = (whole[0], whole[1], whole[2]);
        }
        else _device.Gl.GetUniform(Name, location, &value.M11);
        return value;
    }

    private void FindBuffers()
    {
        var gl = _device.Gl;
        gl.GetProgramInterface(Name, ProgramInterface.ShaderStorageBlock, ProgramInterfacePName.ActiveResources, out int count);
        uint next = ObjectsBinding + 1;
        for (uint i = 0; i < count; i++)
        {
            gl.GetProgramResourceName(Name, ProgramInterface.ShaderStorageBlock, i, 256, out _, out string name);
            // Numbers the blocks as they are found, with 0 kept for _Objects: if that is the
            // second of three, they get 1, 0 and 2. It stays out of the list, so Apply doesn't
            // bind it.
            uint binding = name == "_Objects" ? ObjectsBinding : next++;
            gl.ShaderStorageBlockBinding(Name, i, binding);
            if (binding != ObjectsBinding) _buffers.Add((name, binding));
        }
    }

    private static bool IsValue(UniformType type) => type is UniformType.Float or UniformType.FloatVec2 or UniformType.FloatVec3 or UniformType.FloatVec4
        or UniformType.Int or UniformType.Bool or UniformType.UnsignedInt or UniformType.IntVec3 or UniformType.FloatMat4;

    private static bool IsSampler(UniformType type) => type is UniformType.Sampler2D or UniformType.Sampler3D;

    private static bool IsImage(UniformType type) => (GLEnum)type is GLEnum.Image2D or GLEnum.Image3D;

    // Drivers write "0:12(5): error" or "0(12) : error"; the first number counts the files.
    private static ShaderException Failure(string title, string log, Func<int, string> fileOf) =>
        new($"The shader {title} is wrong. " + FileNumbers().Replace(log.Trim(), match => fileOf(int.Parse(match.Groups[1].Value)) + match.Groups[2].Value));

    /// <summary>
    /// Takes the file number and the line at the start of each log line. In "0:12(5): error" the
    /// groups are "0" and ":12", and only the "0" gives way to the name from fileOf; lines of
    /// another form stay as they are.
    /// </summary>
    [GeneratedRegex(@"^(\d+)([:(]\d+)", RegexOptions.Multiline)]
    private static partial Regex FileNumbers();
}
