using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>One function of a compute shader, with the buffers and textures it works on.</summary>
public sealed class ComputeKernel : PropertySet
{
    private readonly ComputeShader _shader;
    private readonly ShaderKernel _kernel;

    internal ComputeKernel(ComputeShader shader, ShaderKernel kernel) => (_shader, _kernel) = (shader, kernel);

    public string Name => _kernel.Name;

    /// <summary>Runs this many groups of threads. Whatever comes after, another kernel or a draw, sees what they wrote.</summary>
    public void Dispatch(int x, int y = 1, int z = 1)
    {
        var device = GraphicsDevice.Need("A compute kernel");
        var program = device.ProgramOf(_shader.Shader, _kernel);
        device.Use(program);
        program.Apply(this, _shader);
        device.Gl.DispatchCompute((uint)x, (uint)y, (uint)z);
        device.Gl.MemoryBarrier(MemoryBarrierMask.AllBarrierBits);
    }

    public override string ToString() => $"{_shader.Shader}, kernel {Name}";
}
