using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Ombrix.Core;

/// <summary>
/// The settings: text values under text keys, read with a default where they are used, from any thread and as often as every frame.
/// The installation's files, what the user changed and what holds for this run override each other, in this order.
/// </summary>
public static class Config
{
    private static readonly WorldLocal<ConfigLayers> s_Layers = new(() => new());

    [return: NotNullIfNotNull(nameof(@default))]
    public static string? get(string key, string? @default) => s_Layers.Value.Merged().TryGetValue(key, out string? value) ? value : @default;

    public static string getString(string key, string @default) => get(key, @default);

    /// <summary>True for "true" in any letter case and for numbers above 0.</summary>
    public static bool getBool(string key, string @default) => get(key, @default).ToBool();

    public static int getInt(string key, string @default) => get(key, @default).ToInt();

    /// <summary>0 for what is no number.</summary>
    public static float getFloat(string key, string @default) => get(key, @default).ToFloat();

    public static bool hasKey(string key) => get(key, null) != null;

    public static List<string> getKeys() => s_Layers.Value.Keys();

    /// <summary>
    /// Sets a value until the program ends; with <paramref name="saveToSession"/> it is saved as the user's own.
    /// A <paramref name="temporary"/> one overrides all others and is forgotten by <see cref="reset"/>.
    /// </summary>
    public static void set(string key, string value, bool saveToSession, bool temporary)
    {
        if (temporary) s_Layers.Value.SetTemporary(key, value);
        else s_Layers.Value.Set(key, value, saveToSession);
    }

    public static void setString(string key, string value, bool saveToSession, bool temporary) => set(key, value, saveToSession, temporary);

    public static void setInt(string key, int value, bool saveToSession, bool temporary) =>
        set(key, value.ToString(CultureInfo.InvariantCulture), saveToSession, temporary);

    public static void setFloat(string key, float value, bool saveToSession, bool temporary) =>
        set(key, value.ToString(CultureInfo.InvariantCulture), saveToSession, temporary);

    public static void setBool(string key, bool value, bool saveToSession, bool temporary) => set(key, value ? "True" : "False", saveToSession, temporary);

    /// <summary>Forgets the temporary values.</summary>
    public static void reset() => s_Layers.Value.ClearTemporary();

    public static string localConfigPath() => File.Path.inProject("ombrix-config.ini");
    public static string localSetupPath() => File.Path.inProject("ombrix-setup.ini");
    public static string localConfigSavedPath() => File.Path.inStorage("./Config/ombrix-config-saved.ini");

    /// <summary>Called every frame: takes over what somebody edited in the main file, and saves three seconds after the last of a burst of changes.</summary>
    internal static void Update()
    {
        var layers = s_Layers.Value;
        layers.ReloadWhenEdited();
        layers.SaveWhenCalm();
    }

    /// <summary>Saves what is unsaved before it returns, and from now on every change at once.</summary>
    internal static void OnCloseApp() => s_Layers.Value.Close();
}
