// A clear sky over soft ground, behind everything that is solid.
#pragma queue 2500
#pragma cull off
#pragma write color
#include "scenic.glsl"

uniform vec4 _Above = vec4(0.33, 0.52, 0.76, 1);
uniform vec4 _Horizon = vec4(0.89, 0.93, 0.96, 1);
uniform vec4 _Below = vec4(0.7, 0.73, 0.76, 1);

TO_FRAGMENT Direction
{
    vec3 towards;
} direction;

#ifdef VERTEX
void main()
{
    vec2 corner = PictureCorner();
    vec4 near = _InverseViewProjection * vec4(corner, 0, 1), far = _InverseViewProjection * vec4(corner, 1, 1);
    direction.towards = far.xyz / far.w - near.xyz / near.w;
    gl_Position = vec4(corner, 1, 1);
}
#endif

#ifdef FRAGMENT
out vec4 result;

void main()
{
    float height = normalize(direction.towards).y;
    float away = sqrt(height * height + 0.0036) - 0.06;         // from the horizon, which must not show as a crease
    vec3 color = mix(_Horizon.rgb, height > 0 ? _Above.rgb : _Below.rgb, 1 - exp(-away * (height > 0 ? 3.5 : 7)));

    // A grain finer than a byte's step keeps the wide gradient from showing bands.
    float grain = fract(sin(dot(gl_FragCoord.xy, vec2(12.9898, 78.233))) * 43758.5453);
    result = vec4(color + (grain - 0.5) / 255, 1);
}
#endif
