// Copies a picture.
#pragma cull off
#pragma depth always
#pragma write color
#include "scenic.glsl"

uniform sampler2D _BaseMap;

TO_FRAGMENT Place
{
    vec2 uv;
} place;

#ifdef VERTEX
void main()
{
    vec2 corner = PictureCorner();
    place.uv = corner * 0.5 + 0.5;
    gl_Position = vec4(corner, 0, 1);
}
#endif

#ifdef FRAGMENT
out vec4 result;

void main()
{
    result = texture(_BaseMap, place.uv);
}
#endif
