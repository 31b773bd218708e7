// What most surfaces need, with its vertex stage: include it and write the fragment stage.
#include "scenic.glsl"

uniform sampler2D _BaseMap;
uniform vec4 _Clip;                 // what shows on a canvas, as minimum and maximum in the world; zero cuts nothing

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
#else
out vec4 result;

bool IsClipped()
{
    vec2 place = surface.position.xy;
    return _Clip.z > _Clip.x && (any(lessThan(place, _Clip.xy)) || any(greaterThan(place, _Clip.zw)));
}
#endif
