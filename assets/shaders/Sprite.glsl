// Pictures on the screen, cut off where a scrolled area ends.
#pragma queue 3000
#pragma blend alpha
#pragma cull off
#pragma write color
#include "scenic.glsl"

uniform sampler2D _BaseMap;
uniform vec4 _Clip;                 // minimum and maximum in the world; zero cuts nothing

TO_FRAGMENT Surface
{
    vec4 color;
    vec2 uv;
    vec2 place;
} surface;

#ifdef VERTEX
void main()
{
    Instance object = OBJECT;
    vec4 position = object.localToWorld * vec4(_position, 1);
    surface.color = _color * object.color;
    surface.uv = PlaceInTexture(_uv0, object.texturePlace);
    surface.place = position.xy;
    gl_Position = _ViewProjection * position;
}
#endif

#ifdef FRAGMENT
out vec4 result;

void main()
{
    if (_Clip.z > _Clip.x && (any(lessThan(surface.place, _Clip.xy)) || any(greaterThan(surface.place, _Clip.zw)))) discard;
    result = surface.color * texture(_BaseMap, surface.uv);
}
#endif
