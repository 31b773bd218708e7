/*
 * Holds switches as static readonly fields, which callers read at run time, whereas constants
 * would be compiled into them.
 */
namespace Ombrix.Core;

/// <summary>What this build is made for.</summary>
public static class Macros
{
    public static readonly bool Debug = false;
    public static readonly bool Editor = false;
    public static readonly bool Oculus = false;
    public static readonly bool Logging = true;
    public static readonly bool IsDarkTheme = false;
}
