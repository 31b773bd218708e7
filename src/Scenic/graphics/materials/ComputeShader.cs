namespace Scenic;

/// <summary>Kernels that compute on the GPU, found by the shader's name. Values set here reach all its kernels.</summary>
public sealed class ComputeShader : PropertySet
{
    private readonly ComputeKernel[] _kernels;

    public ComputeShader(string name)
    {
        Shader = Shader.Find(name) ?? throw new ShaderException($"There is no shader '{name}'.");
        _kernels = [.. Shader.Kernels.Select(kernel => new ComputeKernel(this, kernel))];
    }

    internal Shader Shader { get; }

    /// <summary>The kernels in the order in which the shader declares them.</summary>
    public IReadOnlyList<ComputeKernel> Kernels => _kernels;

    public ComputeKernel Kernel(string name) =>
        Array.Find(_kernels, kernel => kernel.Name == name) ?? throw new ArgumentException($"The shader '{Shader}' has no kernel '{name}'.");
}
