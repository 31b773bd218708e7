namespace Ombrix.Core;

// The colours of menus and tools.
public static partial class ColorExtension
{
    public static readonly Color32 TransparentWhite = new(0xFF, 0xFF, 0xFF, 0x00);
    public static readonly Color32 OmbrixHeaderGreen = new(0x00, 0xFF, 0xD5);
    public static readonly Color32 OmbrixSelectedGreen = new(0x00, 0xFE, 0x91);
    public static readonly Color32 OmbrixHighlightGreen = new(0x0A, 0xA0, 0x8C);
    public static readonly Color32 OmbrixSelectedBlack = new(0x13, 0x13, 0x13);
    public static readonly Color32 OmbrixRed = new(0xCE, 0x00, 0x00);
    public static readonly Color32 LightGray = new(0xFA, 0xFA, 0xFA);
    public static readonly Color32 PresenterYellow = new(0xFF, 0xFC, 0x3E);
    public static readonly Color32 GREENCOLOR = new(0x00, 0xDE, 0x8F);
    public static readonly Color32 GREYCOLOR = new(0xBA, 0xBA, 0xBA);
    public static readonly Color32 DARKGREENCOLOR = new(0x0A, 0xA0, 0x8C);
    public static readonly Color32 DARKTRANSPARENTGREEN = new(0x24, 0x30, 0x3A, 0x9B);
    public static readonly Color32 BRIGHTRED = new(0xFF, 0x45, 0x45);
}
