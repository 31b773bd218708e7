// Pictures on the screen, cut off where a scrolled area ends.
#pragma queue 3000
#pragma blend alpha
#pragma cull off
#pragma write color
#include "surface.glsl"

#ifdef FRAGMENT
void main()
{
    if (IsClipped()) discard;
    result = surface.color * texture(_BaseMap, surface.uv);
}
#endif
