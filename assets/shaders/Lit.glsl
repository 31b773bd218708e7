// Surfaces in the light of the scene.
#include "scenic.glsl"

uniform sampler2D _BaseMap;

TO_FRAGMENT Surface
{
    vec4 color;
    vec2 uv;
    vec3 position;
    vec3 normal;
} surface;

#ifdef VERTEX
void main()
{
    Instance object = OBJECT;
    vec4 position = object.localToWorld * vec4(_position, 1);
    surface.color = _color * object.color;
    surface.uv = PlaceInTexture(_uv0, object.texturePlace);
    surface.position = position.xyz;
    surface.normal = TurnNormal(_normal, object.localToWorld);
    gl_Position = _ViewProjection * position;
}
#endif

#ifdef FRAGMENT
out vec4 result;

void main()
{
    vec4 color = surface.color * texture(_BaseMap, surface.uv);
    result = vec4(Lit(color.rgb, surface.position, surface.normal), color.a);
}
#endif
