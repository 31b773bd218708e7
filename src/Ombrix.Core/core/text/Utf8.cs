using System.Text;

namespace Ombrix.Core;

/// <summary>
/// Reads UTF-8 text where it lies, number by number and word by word. The text ends at its first zero byte, if it has one.
/// To look ahead, read on a copy.
/// </summary>
public ref struct Utf8
{
    private readonly ReadOnlySpan<byte> _text;
    private int _at;

    public Utf8(ReadOnlySpan<byte> text)
    {
        int end = text.IndexOf((byte)0);
        _text = end < 0 ? text : text[..end];
    }

    /// <summary>The index of the byte that is read next.</summary>
    public readonly int Position => _at;

    private readonly byte Next => _at < _text.Length ? _text[_at] : (byte)0;

    /// <summary>The number that follows; 0 when something else does.</summary>
    public int Utf8ToInt()
    {
        CheckNotAtEnd();
        bool negative = TakeSign();
        int value = 0;                                            // below zero, where there is room for the smallest int
        for (; IsDigit(Next); _at++) value = unchecked(value * 10 - (Next - '0'));
        return unchecked(negative ? value : -value);
    }

    /// <summary>The decimal number that follows, with or without an exponent; 0 when something else does.</summary>
    public float Utf8ToFloat()
    {
        CheckNotAtEnd();
        bool negative = TakeSign();
        double value = 0;
        for (; IsDigit(Next); _at++) value = value * 10 + (Next - '0');
        if (Next == '.')
        {
            double factor = 0.1;
            for (_at++; IsDigit(Next); _at++, factor *= 0.1) value += factor * (Next - '0');
        }
        if (Next is (byte)'e' or (byte)'E')
        {
            _at++;
            int exponent = Math.Clamp(Utf8ToInt(), -700, 700);    // by then all is 0 or infinite
            for (; exponent > 0; exponent--) value *= 10;
            for (; exponent < 0; exponent++) value /= 10;
        }
        return (float)(negative ? -value : value);
    }

    /// <summary>The next word of this line; empty at the line's end.</summary>
    public string ReadWord()
    {
        CheckNotAtEnd();
        SkipBlank();
        int start = _at;
        while (!IsWordEnd(Next)) _at++;
        return Encoding.UTF8.GetString(_text[start.._at]);
    }

    public void SkipBlank()
    {
        while (Next is (byte)' ' or (byte)'\t') _at++;
    }

    /// <summary>Skips words of this line, as far as there are any.</summary>
    public void SkipWord(int count = 1)
    {
        for (; count > 0; count--)
        {
            SkipBlank();
            while (!IsWordEnd(Next)) _at++;
        }
    }

    /// <summary>Goes to the start of a later line, or to the end of the text.</summary>
    public void SkipLine(int count = 1)
    {
        for (; count > 0 && _at < _text.Length; count--)
        {
            int length = _text[_at..].IndexOf((byte)'\n');
            _at = length < 0 ? _text.Length : _at + length + 1;
        }
    }

    private readonly void CheckNotAtEnd()
    {
        if (_at >= _text.Length) throw new IO.InvalidDataException("Utf8> end of buffer");
    }

    private bool TakeSign()
    {
        while (IsWhiteSpace(Next)) _at++;
        bool negative = Next == '-';
        if (Next is (byte)'-' or (byte)'+') _at++;
        return negative;
    }

    private static bool IsDigit(byte b) => b is >= (byte)'0' and <= (byte)'9';
    private static bool IsWhiteSpace(byte b) => b is >= 9 and <= 13 or (byte)' ';
    private static bool IsWordEnd(byte b) => b == 0 || IsWhiteSpace(b);
}
