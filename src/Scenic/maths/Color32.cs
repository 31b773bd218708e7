using System.Runtime.InteropServices;

namespace Scenic;

/// <summary>A colour of four bytes; in memory, in vertex buffers and in textures their order is red, green, blue, alpha.</summary>
[StructLayout(LayoutKind.Sequential, Size = 4)]
public readonly record struct Color32(byte R, byte G, byte B, byte A = 255);
