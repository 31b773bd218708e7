namespace Ombrix.Molecular.Formats;

/// <summary>
/// Makes one string for each distinct short text. A structure repeats few names many times, and equal ones share their memory.
/// </summary>
sealed class ShortTexts
{
    const int Slots = 1024;

    readonly (ulong key, string text)[] _slots = new (ulong, string)[Slots];

    public string Get(ReadOnlySpan<char> text)
    {
        if (text.IsEmpty) return "";
        if (text.Length > 4) return text.ToString();

        ulong key = 0;
        foreach (char c in text) key = key << 16 | c;
        ref var slot = ref _slots[(int)(key * 0x9E3779B97F4A7C15 >> 54)];
        if (slot.key != key) slot = (key, text.ToString());
        return slot.text;
    }
}
