using System.Reflection;
using System.Threading;

namespace Scenic;

/// <summary>
/// Shows the classes of the program, each once, to whoever collects some of them. Assemblies are loaded as they are needed,
/// so a collector reads on when it lacks something.
/// </summary>
public sealed class ProgramTypes(Action<Type> show)
{
    private static readonly string s_engine = typeof(ProgramTypes).Assembly.GetName().Name!;

    private readonly Lock _lock = new();
    private readonly HashSet<Assembly> _read = [];

    public void ReadOn()
    {
        lock (_lock)
        {
            foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
                if (!assembly.IsDynamic && _read.Add(assembly) && BuildsOnEngine(assembly)) Array.ForEach(assembly.GetTypes(), show);
        }
    }

    private static bool BuildsOnEngine(Assembly assembly) =>
        assembly.GetName().Name == s_engine || assembly.GetReferencedAssemblies().Any(static name => name.Name == s_engine);
}
