// Icons and images, as they are or in the light of the scene.
#pragma queue 3000
#pragma blend alpha
#pragma cull off
#pragma write color
#include "surface.glsl"

uniform float _Cutoff;              // how opaque the picture is at its edge
uniform float _Unlit;

#ifdef FRAGMENT
void main()
{
    vec4 color = texture(_BaseMap, surface.uv);

    // Up close an edge would blur over many pixels: it is made as steep as the screen can show.
    float pixels = length(fwidth(surface.uv) * textureSize(_BaseMap, 0)) * 0.7071;
    color.a = clamp((color.a - _Cutoff) / clamp(pixels, 0.01, 1) + _Cutoff, 0, 1);

    color *= surface.color;
    if (_Unlit == 0) color.rgb = Lit(color.rgb, surface.position, surface.normal);
    result = color;
}
#endif
