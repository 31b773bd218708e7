using System.Collections.Concurrent;
using System.Reflection;

namespace Scenic;

/// <summary>Orders the frame hooks of component types: lower comes first, 0 is the default. Subclasses inherit it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class HookOrderAttribute(int order) : Attribute
{
    public int Order => order;
}

/// <summary>Adds a component of this type first wherever the marked type is added and the object has none.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RequiresAttribute(Type component) : Attribute
{
    public Type Component => component;
}

/// <summary>
/// On a hook that only passes the call on to a virtual method of its own class:
/// the hook isn't called on types that leave that method as it is.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OnlyForAttribute(string method) : Attribute
{
    public string Method => method;
}

/// <summary>The hooks that the world calls through lists, so that a type which lacks one costs nothing.</summary>
[Flags]
internal enum Hook : ushort
{
    None = 0,
    PhysicsStep = 1,
    Dispatch = 2,
    FirstFrame = 4,
    Frame = 8,
    LateFrame = 16,
    BeforeRender = 32,
    AfterRender = 64,
    Focus = 128,
    Pause = 256,
    Quit = 512,

    /// <summary>These wait until the component has had its first frame.</summary>
    AfterFirstFrame = PhysicsStep | Frame | LateFrame,
}

/// <summary>What the world must know of a component type; made once for each.</summary>
internal sealed class ComponentKind
{
    private static readonly ConcurrentDictionary<Type, ComponentKind> s_kinds = new();

    public readonly Hook Hooks;
    public readonly int Order;
    public readonly Type[] Required;

    private ComponentKind(Type type)
    {
        foreach (var hook in Enum.GetValues<Hook>())
            if (hook is not (Hook.None or Hook.AfterFirstFrame) && Overrides(type, "On" + hook)) Hooks |= hook;
        Order = type.GetCustomAttribute<HookOrderAttribute>(true)?.Order ?? 0;
        Required = [.. type.GetCustomAttributes<RequiresAttribute>(true).Select(required => required.Component)];
    }

    public static ComponentKind Of(Type type) => s_kinds.GetOrAdd(type, static t => new ComponentKind(t));

    private static bool Overrides(Type type, string name)
    {
        var method = Find(type, name);
        if (method.DeclaringType == typeof(Component)) return false;
        return method.GetCustomAttribute<OnlyForAttribute>() is not { } only
            || Find(type, only.Method).DeclaringType != method.DeclaringType;
    }

    // Walks up by hand: an overload of the same name further down must not hide the virtual method.
    private static MethodInfo Find(Type type, string name)
    {
        for (var level = type; level != null; level = level.BaseType)
            foreach (var method in level.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (method.IsVirtual && method.Name == name) return method;
        throw new MissingMethodException(type.FullName, name);
    }
}
