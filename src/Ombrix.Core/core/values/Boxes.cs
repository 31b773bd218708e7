namespace Ombrix.Core;

/// <summary>Ready boxes for the values that are passed as objects all the time: <c>SendEventToParent("ButtonHover", name, hovered.Boxed())</c>.</summary>
public static class Boxes
{
    private const int Lowest = -1, Count = 1025;

    private static readonly object s_true = true, s_false = false;
    private static readonly object[] s_ints = [.. Enumerable.Range(Lowest, Count).Cast<object>()];

    public static object Boxed(this bool value) => value ? s_true : s_false;

    /// <summary>From -1 to 1023 ready made, beyond that a new one.</summary>
    public static object Boxed(this int value) => (uint)(value - Lowest) < Count ? s_ints[value - Lowest] : value;
}
