namespace Ombrix.Core;

/// <summary>The base of the system's own components.</summary>
public abstract class Behaviour : Component
{
    public string GetFullName() => GetType().FullName!;
}
