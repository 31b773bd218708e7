namespace Ombrix.Core;

/// <summary>The callback types that the whole system passes behaviour around with. A function's result type comes first.</summary>
public static class Delegates
{
    public delegate void Callback();
    public delegate void Callback<in T1>(T1 a);
    public delegate void Callback<in T1, in T2>(T1 a, T2 b);
    public delegate void Callback<in T1, in T2, in T3>(T1 a, T2 b, T3 c);
    public delegate void Callback<in T1, in T2, in T3, in T4>(T1 a, T2 b, T3 c, T4 d);
    public delegate void Callback<in T1, in T2, in T3, in T4, in T5>(T1 a, T2 b, T3 c, T4 d, T5 e);

    public delegate R Function<out R>();
    public delegate R Function<out R, in T>(T a);
    public delegate R Function<out R, in T1, in T2>(T1 a, T2 b);
    public delegate R Function<out R, in T1, in T2, in T3>(T1 a, T2 b, T3 c);

    private static readonly WorldLocal<bool> s_RunningModificationDebug = new(() => Config.getBool("runtime-delegates-running-debug", "false"));

    /// <summary>Whether a <see cref="DelegateList"/> refuses to be changed or called again while it is being called.</summary>
    internal static bool runningModificationDebug => s_RunningModificationDebug.Value;
}
