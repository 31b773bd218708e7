// Surfaces in the light of the scene.
#include "surface.glsl"

#ifdef FRAGMENT
void main()
{
    vec4 color = surface.color * texture(_BaseMap, surface.uv);
    result = vec4(Lit(color.rgb, surface.position, surface.normal), color.a);
}
#endif
