namespace Ombrix.Maths;

public static class BitMask
{
    /// <summary>Whether the bit of that number, 0 to 30, is set.</summary>
    public static bool GetFlag(int bitmask, int flag) => (bitmask >> flag & 1) != 0;
}
