/*
 * Turns a block of samples into band strengths. Measure windows the samples into fresh arrays,
 * Transform replaces these in place with their complex spectrum, and Measure takes the lengths of
 * the first values. The sample count must be a power of two, as Transform splits it by halves.
 */
namespace Scenic;

internal static class Spectrum
{
    /// <summary>The strength of each frequency band in twice as many samples, seen through a Blackman-Harris window.</summary>
    public static void Measure(ReadOnlySpan<float> samples, Span<float> bands)
    {
        int count = samples.Length;
        var real = new float[count];
        var imaginary = new float[count];
        for (int i = 0; i < count; i++)
        {
            float angle = 2 * MathF.PI * i / (count - 1);
            real[i] = samples[i] * (0.35875f - 0.48829f * MathF.Cos(angle) + 0.14128f * MathF.Cos(2 * angle) - 0.01168f * MathF.Cos(3 * angle));
        }
        Transform(real, imaginary);
        for (int i = 0; i < bands.Length; i++)
            bands[i] = MathF.Sqrt(real[i] * real[i] + imaginary[i] * imaginary[i]) / bands.Length;
    }

    // The fast Fourier transform, in place.
    private static void Transform(float[] real, float[] imaginary)
    {
        int count = real.Length;
        // Moves each value to the index with its bits reversed, the order that the loops below
        // start from. With 8 samples j runs through 4, 2, 6, 1, 5, 3, 7 while i counts from 1; i <
        // j swaps a pair only once.
        for (int i = 1, j = 0; i < count; i++)
        {
            int bit = count >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (real[i], real[j], imaginary[i], imaginary[j]) = (real[j], real[i], imaginary[j], imaginary[i]);
        }
        for (int size = 2; size <= count; size <<= 1)
        {
            int half = size / 2;
            for (int k = 0; k < half; k++)
            {
                var (sin, cos) = MathF.SinCos(-2 * MathF.PI * k / size);
                for (int a = k; a < count; a += size)
                {
                    int b = a + half;
                    float r = real[b] * cos - imaginary[b] * sin, i = real[b] * sin + imaginary[b] * cos;
                    (real[b], imaginary[b]) = (real[a] - r, imaginary[a] - i);
                    (real[a], imaginary[a]) = (real[a] + r, imaginary[a] + i);
                }
            }
        }
    }
}
