/*
 * Reinterprets or swaps the bytes of numbers without regard to their value, and keeps no state.
 */
using System.Buffers.Binary;

namespace Ombrix.Maths;

/// <summary>The same bits as another type, and the same bytes the other way round.</summary>
public static class Conversion
{
    /// <summary>
    /// The number is not converted: the int 1 becomes a tiny fraction, and 0x3F800000 becomes 1.
    /// </summary>
    public static float IntToFloatBitwise(int value) => BitConverter.Int32BitsToSingle(value);
    public static int FloatToIntBitwise(float value) => BitConverter.SingleToInt32Bits(value);
    public static double LongToDoubleBitwise(long value) => BitConverter.Int64BitsToDouble(value);
    public static long DoubleToLongBitwise(double value) => BitConverter.DoubleToInt64Bits(value);

    /// <summary>
    /// 0x00000001 becomes 0x01000000; a second call restores the value.
    /// </summary>
    public static int ReverseEndian(int value) => BinaryPrimitives.ReverseEndianness(value);
    public static uint ReverseEndian(uint value) => BinaryPrimitives.ReverseEndianness(value);
    public static long ReverseEndian(long value) => BinaryPrimitives.ReverseEndianness(value);
    public static ulong ReverseEndian(ulong value) => BinaryPrimitives.ReverseEndianness(value);
    /// <summary>
    /// Goes through the int of the same bits, as the swap works on integers; the result is meant as
    /// bytes, not for arithmetic.
    /// </summary>
    public static float ReverseEndian(float value) => IntToFloatBitwise(ReverseEndian(FloatToIntBitwise(value)));
    public static double ReverseEndian(double value) => LongToDoubleBitwise(ReverseEndian(DoubleToLongBitwise(value)));
}
