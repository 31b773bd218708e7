// Colours as they are, whatever the light.
#include "scenic.glsl"

uniform sampler2D _BaseMap;

TO_FRAGMENT Surface
{
    vec4 color;
    vec2 uv;
} surface;

#ifdef VERTEX
void main()
{
    Instance object = OBJECT;
    surface.color = _color * object.color;
    surface.uv = PlaceInTexture(_uv0, object.texturePlace);
    gl_Position = _ViewProjection * (object.localToWorld * vec4(_position, 1));
}
#endif

#ifdef FRAGMENT
out vec4 result;

void main()
{
    result = surface.color * texture(_BaseMap, surface.uv);
}
#endif
