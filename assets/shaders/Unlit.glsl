// Colours as they are, whatever the light.
#include "surface.glsl"

#ifdef FRAGMENT
void main()
{
    result = surface.color * texture(_BaseMap, surface.uv);
}
#endif
