namespace Scenic;

public enum HorizontalAlignment : byte { Left, Center, Right }

public enum VerticalAlignment : byte { Top, Middle, Bottom }

/// <summary>How a text is set. Sizes are font sizes; spacings are hundredths of an em.</summary>
public record struct TextStyle()
{
    public Font Font = Font.Default;
    public float Size = 1;
    public bool IsBold, IsItalic, IsUnderlined;
    public HorizontalAlignment Horizontal = HorizontalAlignment.Center;
    public VerticalAlignment Vertical = VerticalAlignment.Middle;

    /// <summary>Takes the largest size, from <see cref="MinSize"/> to <see cref="MaxSize"/>, at which the text fits its box.</summary>
    public bool AutoSize;

    public float MinSize, MaxSize = 72;

    /// <summary>Breaks lines that are longer than the box is wide.</summary>
    public bool Wraps = true;

    /// <summary>Cuts what doesn't fit, and ends it with an ellipsis.</summary>
    public bool Ellipsis;

    /// <summary>Obeys <c>&lt;color=#ff8000&gt;</c> and <c>&lt;/color&gt;</c> in the text, instead of showing them.</summary>
    public bool HasMarkup;

    public float CharacterSpacing, WordSpacing, LineSpacing, ParagraphSpacing;
}
