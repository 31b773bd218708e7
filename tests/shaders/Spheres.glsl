// Draws a quad for each record of a buffer, and on it a sphere: round at any size, for four vertices.
#pragma cull off
#include "scenic.glsl"

struct Sphere { vec4 centerAndRadius; vec4 color; };
buffer _instances { Sphere spheres[]; };
uniform mat4 _localToWorld;

TO_FRAGMENT Surface
{
    flat vec3 color;
    flat vec3 center;
    flat float radius;
    sample vec2 corner;                                         // shaded for each sample, which smooths the edge
} surface;

#ifdef VERTEX
void main()
{
    Sphere sphere = spheres[gl_InstanceID];
    surface.color = sphere.color.rgb;
    surface.center = (_localToWorld * vec4(sphere.centerAndRadius.xyz, 1)).xyz;
    surface.radius = sphere.centerAndRadius.w * length(_localToWorld[0].xyz);
    surface.corner = _position.xy * 2;
    vec3 right = vec3(_View[0].x, _View[1].x, _View[2].x), up = vec3(_View[0].y, _View[1].y, _View[2].y);
    gl_Position = _ViewProjection * vec4(surface.center + (right * surface.corner.x + up * surface.corner.y) * surface.radius, 1);
}
#endif

#ifdef FRAGMENT
out vec4 result;

void main()
{
    float across = dot(surface.corner, surface.corner);
    if (across > 1) discard;
    vec3 normal = transpose(mat3(_View)) * vec3(surface.corner, -sqrt(1 - across));
    vec3 position = surface.center + normal * surface.radius;
    vec4 projected = _ViewProjection * vec4(position, 1);
    gl_FragDepth = projected.z / projected.w;
    result = vec4(Lit(surface.color, position, normal), 1);
}
#endif
