using System.Collections.Concurrent;
using System.Text;

namespace Scenic;

/// <summary>
/// A program for the GPU, found by name: "Lit" is <c>assets/shaders/Lit.glsl</c>. One file holds both stages, in <c>#ifdef VERTEX</c> and
/// <c>#ifdef FRAGMENT</c>, or compute kernels. These lines tell how it is drawn:
/// <code>
/// #pragma queue 3000
/// #pragma blend alpha | premultiplied | add
/// #pragma cull off | front | back
/// #pragma depth always | lessorequal | …        what passes the depth test
/// #pragma write depth | color | stencil | none  what it writes; depth and color when left out
/// #pragma kernel Sort 256                       a function run by groups of that many threads: up to three numbers
/// </code>
/// </summary>
public sealed class Shader
{
    // Records lie in buffers as they do in a C# struct of vectors and matrices, on every driver.
    private const string Head = "#version 450 core\nlayout(std430) buffer;\n";

    private static readonly ConcurrentDictionary<string, Shader?> s_found = new();

    private readonly StringBuilder _body = new();
    private readonly List<string> _files = [];
    private readonly List<ShaderKernel> _kernels = [];

    private Shader(string name, string path)
    {
        Name = name;
        Read(path);
    }

    public string Name { get; }

    internal int Queue { get; private set; } = RenderQueue.Opaque;
    internal RenderState State { get; private set; } = RenderState.Default;
    internal IReadOnlyList<ShaderKernel> Kernels => _kernels;

    /// <summary>Null when there is no such shader.</summary>
    public static Shader? Find(string name) => s_found.GetOrAdd(name, static name =>
    {
        string path = PathOf(name + ".glsl");
        return IO.File.Exists(path) ? new Shader(name, path) : null;
    });

    public override string ToString() => Name;

    internal string SourceOf(string stage) => $"{Head}#define {stage}\n{_body}";

    internal string SourceOf(ShaderKernel kernel)
    {
        var (x, y, z) = kernel.GroupSize;
        return $"{Head}layout(local_size_x = {x}, local_size_y = {y}, local_size_z = {z}) in;\n{_body}\nvoid main() {{ {kernel.Name}(); }}\n";
    }

    /// <summary>The file that a compiler message counts as this one.</summary>
    internal string FileOf(int number) => number < _files.Count ? _files[number] : Name;

    private static string PathOf(string file) => IO.Path.Combine(AppContext.BaseDirectory, "assets", "shaders", file);

    private void Read(string path)
    {
        if (!IO.File.Exists(path)) throw new ShaderException($"{Name}: there is no '{path}' to include.");
        int file = _files.Count, number = 0;
        _files.Add(IO.Path.GetFileName(path));
        _body.Append($"#line 1 {file}\n");
        foreach (string line in IO.File.ReadLines(path))
        {
            number++;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words is ["#include", var included])
            {
                Read(PathOf(included.Trim('"')));
                _body.Append($"#line {number + 1} {file}\n");
            }
            else if (words is ["#pragma", ..] && TryObey(words.AsSpan(1))) _body.Append('\n');
            else _body.Append(line).Append('\n');
        }
    }

    private bool TryObey(ReadOnlySpan<string> words)
    {
        switch (words)
        {
            case ["queue", var number]: Queue = int.Parse(number); break;
            case ["blend", var blend]: State = State with { Blend = Enum.Parse<Blend>(blend, true) }; break;
            case ["cull", var cull]: State = State with { Cull = Enum.Parse<Cull>(cull, true) }; break;
            case ["depth", var test]: State = State with { DepthTest = Enum.Parse<Compare>(test, true) }; break;
            case ["write", .. var targets]:
                State = State with
                {
                    WritesDepth = targets.Contains("depth"),
                    WritesColor = targets.Contains("color"),
                    StencilChange = targets.Contains("stencil") ? StencilChange.Replace : StencilChange.Keep,
                };
                break;
            case ["kernel", var name, .. var size]:
                _kernels.Add(new(name, Size(size, 0), Size(size, 1), Size(size, 2)));
                break;
            default: return false;
        }
        return true;

        static int Size(ReadOnlySpan<string> sizes, int axis) => axis < sizes.Length ? int.Parse(sizes[axis]) : 1;
    }
}

/// <summary>A compute function of a shader, and how many threads a group of it has.</summary>
internal sealed class ShaderKernel(string name, int x, int y, int z)
{
    public string Name => name;
    public (int X, int Y, int Z) GroupSize => (x, y, z);
}
