using System.Buffers;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Ombrix.Maths.Serializers.JsonSerializer;

/// <summary>The JSON text that is being written.</summary>
internal sealed class ContextSerialization
{
    private static readonly SearchValues<char> s_Escaped = SearchValues.Create([.. Enumerable.Range(0, ' ').Select(c => (char)c), '"', '\\']);

    private readonly StringBuilder _Text = new();

    public override string ToString() => _Text.ToString();

    /// <summary>Writes a value by its exact type.</summary>
    public void WriteGeneric(object? value)
    {
        // A value that contains itself would go on for ever.
        if (!RuntimeHelpers.TryEnsureSufficientExecutionStack()) throw new InvalidOperationException("Json values are nested too deep to be written");
        if (value is null) Write("null");
        else TypeSerializer.For(value.GetType()).SerializeObject(value, this);
    }

    public void Write(char punctuation) => _Text.Append(punctuation);

    public void Write(string punctuation) => _Text.Append(punctuation);

    public void WriteNumber<T>(T value) where T : struct, INumber<T>
    {
        // 15 and 7 digits are what a double and a float surely hold. Adding zero turns -0 into 0.
        string? format = typeof(T) == typeof(double) ? "G15" : typeof(T) == typeof(float) ? "G7" : null;
        Span<char> digits = stackalloc char[32];
        (value + T.Zero).TryFormat(digits, out int length, format, CultureInfo.InvariantCulture);
        _Text.Append(digits[..length]);
    }

    public void WriteString(ReadOnlySpan<char> text)
    {
        _Text.Append('"');
        for (int plain; (plain = text.IndexOfAny(s_Escaped)) >= 0; text = text[(plain + 1)..])
        {
            _Text.Append(text[..plain]).Append('\\');
            char unit = text[plain];
            int name = "\b\t\n\f\r\"\\".IndexOf(unit);
            if (name >= 0) _Text.Append("btnfr\"\\"[name]);
            else _Text.Append('u').Append(((int)unit).ToString("X4"));
        }
        _Text.Append(text).Append('"');
    }
}
