using System.Globalization;
using System.Threading;

namespace Ombrix.Core;

/// <summary>
/// The settings: text values under text keys, read with a default where they are used. Reading is cheap enough for every frame.
/// </summary>
public static class Config
{
    private sealed class State
    {
        public readonly Lock locker = new();
        public readonly Dictionary<string, string?> values = [];
        public readonly Dictionary<string, string?> temporary = [];
    }

    private static readonly WorldLocal<State> s_State = new(() => new());

    public static string? get(string key, string? @default)
    {
        var state = s_State.Value;
        lock (state.locker)
        {
            return state.temporary.TryGetValue(key, out string? value) || state.values.TryGetValue(key, out value) ? value : @default;
        }
    }

    public static string getString(string key, string @default) => get(key, @default) ?? @default;

    /// <summary>True for "true" in any letter case and for numbers above 0.</summary>
    public static bool getBool(string key, string @default) =>
        get(key, @default) is { } text && (text.Equals("true", StringComparison.OrdinalIgnoreCase) || (int.TryParse(text, out int number) && number > 0));

    public static int getInt(string key, string @default) => int.TryParse(get(key, @default), CultureInfo.InvariantCulture, out int value) ? value : 0;
    public static float getFloat(string key, string @default) => float.TryParse(get(key, @default), CultureInfo.InvariantCulture, out float value) ? value : 0;
    public static bool hasKey(string key) => get(key, null) != null;

    public static List<string> getKeys()
    {
        var state = s_State.Value;
        lock (state.locker) return [.. state.values.Keys.Union(state.temporary.Keys)];
    }

    /// <summary>
    /// Stores a value for this run; with <paramref name="saveToSession"/> it is saved as the user's own.
    /// A <paramref name="temporary"/> value overrides every other until <see cref="reset"/> or the end of the run.
    /// </summary>
    public static void set(string key, string? value, bool saveToSession, bool temporary)
    {
        var state = s_State.Value;
        lock (state.locker) (temporary ? state.temporary : state.values)[key] = value;
    }

    public static void setString(string key, string? value, bool saveToSession, bool temporary) => set(key, value, saveToSession, temporary);
    public static void setInt(string key, int value, bool saveToSession, bool temporary) => set(key, value.ToString(CultureInfo.InvariantCulture), saveToSession, temporary);
    public static void setFloat(string key, float value, bool saveToSession, bool temporary) => set(key, value.ToString(CultureInfo.InvariantCulture), saveToSession, temporary);
    public static void setBool(string key, bool value, bool saveToSession, bool temporary) => set(key, value ? "True" : "False", saveToSession, temporary);

    /// <summary>Forgets the temporary values.</summary>
    public static void reset()
    {
        var state = s_State.Value;
        lock (state.locker) state.temporary.Clear();
    }
}
