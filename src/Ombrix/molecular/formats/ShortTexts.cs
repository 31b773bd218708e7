namespace Ombrix.Molecular.Formats;

/// <summary>
/// Makes one string for each distinct short text. A structure repeats few names many times, and equal ones share their memory.
/// </summary>
sealed class ShortTexts
{
    const int SlotBits = 10, Longest = 16;

    readonly string?[] _slots = new string?[1 << SlotBits];

    public string Get(ReadOnlySpan<char> text)
    {
        if (text.IsEmpty) return "";
        if (text.Length > Longest) return text.ToString();

        uint hash = 0;
        foreach (char c in text) hash = hash * 31 + c;
        ref string? slot = ref _slots[hash * 0x9E3779B9 >> 32 - SlotBits];
        if (slot == null || !text.SequenceEqual(slot)) slot = text.ToString();
        return slot;
    }
}
