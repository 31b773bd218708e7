namespace Ombrix.Core;

public static class DelegatesLogic
{
    /// <summary>True when both conditions exist and hold. The second is only asked when the first holds.</summary>
    public static Delegates.Function<bool> And(Delegates.Function<bool>? a, Delegates.Function<bool>? b) => () => a != null && b != null && a() && b();
}
