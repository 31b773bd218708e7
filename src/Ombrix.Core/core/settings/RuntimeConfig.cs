namespace Ombrix.Core;

/// <summary>The settings of the running process, kept across scenes and never saved. Used on the main thread.</summary>
public static class RuntimeConfig
{
    private static readonly WorldLocal<Dictionary<EConfig, object?>> s_Data = new(() => []);

    public static T? Get<T>(EConfig key) => s_Data.Value.TryGetValue(key, out object? value) ? (T?)value : default;

    /// <summary>Settles an unset key: later readers get this default too, whatever theirs is. The tutorial relies on it.</summary>
    public static T? Get<T>(EConfig key, T? def)
    {
        var data = s_Data.Value;
        if (!data.TryGetValue(key, out object? value)) data[key] = value = def;
        return (T?)value;
    }

    public static void Set<T>(EConfig key, T? value) => s_Data.Value[key] = value;
}
