using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Scenic;

/// <summary>What every shader knows of the camera, the lights and the time: the block <c>Camera</c> in scenic.glsl, field by field.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct CameraBlock
{
    public const int MostLights = 4;

    public Matrix4x4 View, Projection, ViewProjection, InverseViewProjection;
    public Vector4 Position;
    public Vector4 Screen;
    public Vector4 Time;
    public Vector4 AmbientAbove, AmbientBelow;
    public Lights LightDirections, LightColors;

    [InlineArray(MostLights)]
    public struct Lights
    {
        private Vector4 _first;
    }
}
