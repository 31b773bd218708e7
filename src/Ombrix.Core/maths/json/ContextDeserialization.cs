using System.Buffers;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Ombrix.Maths.Serializers.JsonSerializer;

/// <summary>
/// Reads JSON text, and some that is not quite JSON: strings may stand in apostrophes, numbers may begin with a plus
/// or a point, and any one character separates two items.
/// </summary>
internal ref struct ContextDeserialization(ReadOnlySpan<char> text)
{
    private static readonly SearchValues<char> s_NumberUnits = SearchValues.Create("+-.0123456789");

    private readonly ReadOnlySpan<char> _Text = text;
    private int _At;

    private readonly char Current => _At < _Text.Length ? _Text[_At] : '\0';

    public object? ReadGeneric()
    {
        SkipBlanks();
        if (_At >= _Text.Length) throw new FormatException($"Json ends where a value must start ({_Text.Length})");
        switch (_Text[_At])
        {
            case '{': return ReadObject();
            case '[': return ReadArray();
            case '"' or '\'': return ReadString();
            case '-' or '+' or '.' or (>= '0' and <= '9'): return ReadNumber();
            case 'n' when TrySkip("null"): return null;
            case 't' when TrySkip("true"): return true;
            case 'f' when TrySkip("false"): return false;
            case 'n': throw new FormatException($"Json unknown token: {_Text.Slice(_At, Math.Min(4, _Text.Length - _At))}");
            case 't' or 'f': throw new FormatException($"Json unknown token: {Current}");
            default: throw new FormatException($"Syntax error: {Current} ({_At})");
        }
    }

    private Dictionary<string, object?> ReadObject()
    {
        var result = new Dictionary<string, object?>();
        if (!Open('}')) return result;
        do
        {
            int at = _At;
            string key = ReadGeneric() as string ?? throw new InvalidCastException($"Json object key is no string ({at})");
            SkipBlanks();
            _At++;
            result[key] = ReadGeneric();
        }
        while (!Close('}'));
        return result;
    }

    private List<object?> ReadArray()
    {
        var result = new List<object?>();
        if (!Open(']')) return result;
        do result.Add(ReadGeneric());
        while (!Close(']'));
        return result;
    }

    // False for an empty object or array, which is then behind us.
    private bool Open(char end)
    {
        if (!RuntimeHelpers.TryEnsureSufficientExecutionStack()) throw new FormatException($"Json is nested too deep ({_At})");
        _At++;
        SkipBlanks();
        if (Current != end) return true;
        _At++;
        return false;
    }

    // Moves past the end, or past the separator.
    private bool Close(char end)
    {
        SkipBlanks();
        bool closed = Current == end;
        _At++;
        return closed;
    }

    private string ReadString()
    {
        int start = _At;
        char quote = _Text[_At++];
        StringBuilder? unescaped = null;
        while (true)
        {
            var rest = _Text[_At..];
            int plain = rest.IndexOfAny(quote, '\\');
            if (plain < 0 || plain == rest.Length - 1 && rest[plain] == '\\') throw new FormatException($"Json string has no end ({start})");
            _At += plain + 1;
            if (rest[plain] == quote) return unescaped is null ? rest[..plain].ToString() : unescaped.Append(rest[..plain]).ToString();
            (unescaped ??= new StringBuilder()).Append(rest[..plain]).Append(ReadEscaped());
        }
    }

    private char ReadEscaped()
    {
        char unit = _Text[_At++];
        switch (unit)
        {
            case 'b': return '\b';
            case 'f': return '\f';
            case 'n': return '\n';
            case 'r': return '\r';
            case 't': return '\t';
            case 'u' when _At + 4 <= _Text.Length && ushort.TryParse(_Text.Slice(_At, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out ushort code):
                _At += 4;
                return (char)code;
            default: return unit;
        }
    }

    private double ReadNumber()
    {
        var rest = _Text[_At..];
        int mantissa = rest.IndexOfAnyExcept(s_NumberUnits);
        if (mantissa < 0) mantissa = rest.Length;
        int length = mantissa + LengthOfExponent(rest[mantissa..]);
        _At += length;
        return double.TryParse(rest[..length], NumberStyles.Float, CultureInfo.InvariantCulture, out double value)
            ? value
            : Gather(rest[..mantissa]) * double.Parse($"1{rest[mantissa..length]}", CultureInfo.InvariantCulture);
    }

    private static int LengthOfExponent(ReadOnlySpan<char> rest)
    {
        if (rest.IsEmpty || rest[0] is not ('e' or 'E')) return 0;
        int sign = rest.Length > 1 && rest[1] is '+' or '-' ? 1 : 0;
        int digits = 0;
        while (1 + sign + digits < rest.Length && char.IsAsciiDigit(rest[1 + sign + digits])) digits++;
        return digits == 0 ? 0 : 1 + sign + digits;
    }

    // Signs and points where no number has them: every minus turns the sign, every point after the first is passed over.
    private static double Gather(ReadOnlySpan<char> units)
    {
        double value = 0, divisor = 1, sign = 1;
        bool fraction = false;
        foreach (char unit in units)
        {
            if (unit == '-') sign = -sign;
            else if (unit == '.') fraction = true;
            else if (unit != '+')
            {
                if (fraction) divisor *= 10;
                value = value * 10 + (unit - '0');
            }
        }
        return value / divisor * sign;
    }

    private bool TrySkip(string word)
    {
        if (!_Text[_At..].StartsWith(word)) return false;
        _At += word.Length;
        return true;
    }

    private void SkipBlanks()
    {
        while (_At < _Text.Length && _Text[_At] is ' ' or '\n' or '\r' or '\t' or '\0') _At++;
    }
}
