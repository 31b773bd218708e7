// Glyphs from a map of distances to their outlines, sharp at any size.
#pragma queue 3000
#pragma blend premultiplied
#pragma cull off
#pragma write color
#include "surface.glsl"

uniform float _PixelRange;          // how many pixels of the map lie between its values 0 and 1
uniform float _OutlineWidth;        // 0 to 1
uniform vec4 _OutlineColor;

#ifdef FRAGMENT
vec4 Premultiplied(vec4 color) { return vec4(color.rgb * color.a, color.a); }

void main()
{
    if (IsClipped()) discard;
    vec2 step = fwidth(surface.uv) * textureSize(_BaseMap, 0);
    float pixels = max(_PixelRange / max(length(step) * 0.7071, 1e-6), 1);       // of the screen, between 0 and 1 of the map
    float distance = texture(_BaseMap, surface.uv).r - 0.5;
    float inside = clamp(distance * pixels + 0.5, 0, 1);
    vec4 fill = Premultiplied(surface.color) * inside;
    if (_OutlineWidth > 0)
    {
        float around = clamp((distance + _OutlineWidth * 0.45) * pixels + 0.5, 0, 1) * surface.color.a;
        result = fill + Premultiplied(_OutlineColor) * around * (1 - inside);
    }
    else result = fill;
    if (result.a <= 0.002) discard;
}
#endif
