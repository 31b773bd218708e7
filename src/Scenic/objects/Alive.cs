namespace Scenic;

/// <summary>A thing of a world that can be destroyed while code still holds it.</summary>
public interface IMortal
{
    bool IsDestroyed { get; }
}

public static class Mortality
{
    /// <summary>The thing itself, or null once it is destroyed: <c>_target.Alive()?.Transform</c>.</summary>
    public static T? Alive<T>(this T? thing) where T : class, IMortal => thing is { IsDestroyed: false } ? thing : null;
}
