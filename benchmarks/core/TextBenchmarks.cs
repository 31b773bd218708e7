/*
 * Times the reading and writing of fixed-width number columns. The project's span parsers and
 * float.Parse read the same three columns of one constant line, so their results compare directly.
 */
using System.Globalization;
using System.Text;
using BenchmarkDotNet.Attributes;
using Ombrix.Core;

namespace Benchmarks;

/// <summary>The numbers of one atom line, which a large structure holds a million times.</summary>
[MemoryDiagnoser]
public class TextBenchmarks
{
    private const string Line = "ATOM  99999  CA  GLY A9999     -11.104   6.134 -26.504  1.00  9.67           C  ";
    private readonly StringBuilder _builder = new(200);

    [Benchmark]
    public int ReadSerial() => Line.AsSpan(6, 5).FastParseInt();

    [Benchmark]
    public float ReadPosition() => Line.AsSpan(30, 8).FastParseFloat() + Line.AsSpan(38, 8).FastParseFloat() + Line.AsSpan(46, 8).FastParseFloat();

    [Benchmark]
    public float ReadPositionWithSystemParser() => System(30) + System(38) + System(46);

    /// <summary>
    /// Clear keeps the builder's capacity, so repeated calls write into the same 200 characters.
    /// </summary>
    [Benchmark]
    public int WritePosition() =>
        _builder.Clear().AppendPadLeftFloat(8, -11.104f, 3).AppendPadLeftFloat(8, 6.134f, 3).AppendPadLeftFloat(8, -26.504f, 3).Length;

    /// <summary>
    /// The slice at 30 is " -11.104": NumberStyles.Float accepts the leading space, and the
    /// invariant culture fixes the decimal point.
    /// </summary>
    private static float System(int column) => float.Parse(Line.AsSpan(column, 8), NumberStyles.Float, CultureInfo.InvariantCulture);
}
