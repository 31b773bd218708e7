namespace Scenic;

/// <summary>Where pictures end up: a window, or nowhere but memory. It brings the OpenGL 4.5 context that draws them.</summary>
public interface IDrawSurface : IDisposable
{
    /// <summary>In pixels.</summary>
    (int Width, int Height) Size { get; }

    /// <summary>OpenGL calls of this thread go to this surface's context from now on.</summary>
    void MakeCurrent();

    /// <summary>The address of an OpenGL function, 0 when the driver lacks it.</summary>
    nint FindFunction(string name);
}
