namespace Ombrix.Core;

/// <summary>
/// Scratch arrays of the calling thread. They hold whatever was left in them, so nobody keeps one across a call that may use it too.
/// </summary>
public static class ThreadLocalBuffers
{
    public static char[] chars() => Scratch<char>.Array(1024);
    public static sbyte[] sbytes() => Scratch<sbyte>.Array(1024);
    public static byte[] bytes() => Scratch<byte>.Array(1024);
    public static short[] shorts() => Scratch<short>.Array(32);
    public static ushort[] ushorts() => Scratch<ushort>.Array(32);
    public static int[] ints() => Scratch<int>.Array(32);
    public static uint[] uints() => Scratch<uint>.Array(32);
    public static long[] longs() => Scratch<long>.Array(32);
    public static float[] floats() => Scratch<float>.Array(32);
    public static double[] doubles() => Scratch<double>.Array(32);

    private static class Scratch<T>
    {
        [ThreadStatic] private static T[]? s_array;

        public static T[] Array(int length) => s_array ??= new T[length];
    }
}
