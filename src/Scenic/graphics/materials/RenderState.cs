using Silk.NET.OpenGL;

namespace Scenic;

/// <summary>When a pixel passes a depth or stencil test. The numbers are those that "_ZTest" and "_StencilComp" take.</summary>
public enum Compare { Never = 1, Less, Equal, LessOrEqual, Greater, NotEqual, GreaterOrEqual, Always }

/// <summary>What a drawn pixel does to the stencil. The numbers are those that "_StencilOp" takes.</summary>
public enum StencilChange { Keep = 0, Replace = 2 }

/// <summary>How a colour joins the one behind it.</summary>
public enum Blend { Off, Alpha, Premultiplied, Add }

/// <summary>Which triangles are left out, as seen from the camera.</summary>
public enum Cull { Off, Front, Back }

/// <summary>How a draw meets the pixels that are there already.</summary>
public readonly record struct RenderState(
    Blend Blend, Cull Cull, Compare DepthTest, bool WritesDepth, bool WritesColor, Compare StencilTest, StencilChange StencilChange, int Stencil)
{
    public static readonly RenderState Default = new(Blend.Off, Cull.Back, Compare.LessOrEqual, true, true, Compare.Always, StencilChange.Keep, 0);

    internal void Apply(GL gl, RenderState? before)
    {
        if (before?.Blend != Blend) ApplyBlend(gl);
        if (before?.Cull != Cull) ApplyCull(gl);
        if (before?.DepthTest != DepthTest) gl.DepthFunc((DepthFunction)Function(DepthTest));
        if (before?.WritesDepth != WritesDepth) gl.DepthMask(WritesDepth);
        if (before?.WritesColor != WritesColor) gl.ColorMask(WritesColor, WritesColor, WritesColor, WritesColor);
        gl.StencilFunc((StencilFunction)Function(StencilTest), Stencil, 0xFF);
        gl.StencilOp(GLEnum.Keep, GLEnum.Keep, StencilChange == StencilChange.Replace ? GLEnum.Replace : GLEnum.Keep);
    }

    private void ApplyBlend(GL gl)
    {
        if (Blend == Blend.Off)
        {
            gl.Disable(EnableCap.Blend);
            return;
        }
        gl.Enable(EnableCap.Blend);
        var source = Blend == Blend.Premultiplied ? BlendingFactor.One : BlendingFactor.SrcAlpha;
        var behind = Blend == Blend.Add ? BlendingFactor.One : BlendingFactor.OneMinusSrcAlpha;
        gl.BlendFuncSeparate(source, behind, BlendingFactor.One, behind);
    }

    private void ApplyCull(GL gl)
    {
        if (Cull == Cull.Off)
        {
            gl.Disable(EnableCap.CullFace);
            return;
        }
        gl.Enable(EnableCap.CullFace);
        gl.CullFace(Cull == Cull.Back ? TriangleFace.Back : TriangleFace.Front);
    }

    // OpenGL numbers the same eight tests in the same order.
    private static GLEnum Function(Compare compare) => GLEnum.Never + ((int)compare - 1);
}
