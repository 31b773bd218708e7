// What shaders of the engine can count on. Include it first; compute kernels do without.

layout(std140, binding = 0) uniform Camera
{
    mat4 _View;                 // world to camera: x right, y up, z forward
    mat4 _Projection;
    mat4 _ViewProjection;
    mat4 _InverseViewProjection;
    vec4 _CameraPosition;       // w is 0 for an orthographic camera
    vec4 _Screen;               // width and height of the picture, and 1 by each
    vec4 _Time;                 // seconds, starting over each hour, and the frame's length
    vec4 _AmbientAbove;
    vec4 _AmbientBelow;
    vec4 _LightDirections[4];   // where the light goes
    vec4 _LightColors[4];
};

// Everything drawn from a mesh renderer is an instance. In a vertex shader OBJECT is the one at hand.
struct Instance
{
    mat4 localToWorld;
    vec4 color;                 // of the renderer and the material, where it is "_BaseColor"
    vec4 texturePlace;          // size and lower left corner within the texture, "_BaseMap_ST" of the material included
};

#ifdef VERTEX

readonly buffer _Objects { Instance _objects[]; };
uniform int _FirstObject;
#define OBJECT _objects[_FirstObject + gl_InstanceID]
#define TO_FRAGMENT out

layout(location = 0) in vec3 _position;
layout(location = 1) in vec3 _normal;
layout(location = 2) in vec2 _uv0;
layout(location = 3) in vec2 _uv1;
layout(location = 4) in vec4 _color;

// Right under uneven and mirrored scales too; its length means nothing.
vec3 TurnNormal(vec3 normal, mat4 matrix)
{
    vec3 x = matrix[0].xyz, y = matrix[1].xyz, z = matrix[2].xyz;
    vec3 turned = mat3(cross(y, z), cross(z, x), cross(x, y)) * normal;
    return dot(x, cross(y, z)) < 0 ? -turned : turned;
}

vec2 PlaceInTexture(vec2 uv, vec4 place) { return uv * place.xy + place.zw; }

// The corners of one triangle that covers the whole picture, for draws of three vertices without a mesh.
vec2 PictureCorner() { return vec2(gl_VertexID == 1 ? 3 : -1, gl_VertexID == 2 ? 3 : -1); }

#else

#define TO_FRAGMENT in

// Light adds up as energy, which colours on a screen are not. Squares and roots are close enough.
vec3 ToEnergy(vec3 color) { return color * color; }
vec3 ToScreen(vec3 energy) { return sqrt(energy); }

vec3 ToViewer(vec3 position)
{
    return _CameraPosition.w > 0 ? normalize(_CameraPosition.xyz - position) : -vec3(_View[0].z, _View[1].z, _View[2].z);
}

// A smooth, slightly glossy surface in the light of the scene.
vec3 Lit(vec3 color, vec3 position, vec3 normal)
{
    vec3 n = normalize(normal), viewer = ToViewer(position), albedo = ToEnergy(color);
    vec3 around = mix(ToEnergy(_AmbientBelow.rgb), ToEnergy(_AmbientAbove.rgb), n.y * 0.5 + 0.5);
    float rim = pow(1 - max(dot(n, viewer), 0), 4);
    vec3 sum = albedo * around + around * rim * 0.25;
    for (int i = 0; i < 4; i++)
    {
        vec3 toLight = -_LightDirections[i].xyz, light = ToEnergy(_LightColors[i].rgb);
        float facing = max((dot(n, toLight) + 0.15) / 1.15, 0);
        float gloss = pow(max(dot(n, normalize(toLight + viewer + 1e-6)), 0), 60) * 0.18;
        sum += light * (albedo * facing + gloss * facing);
    }
    return ToScreen(sum);
}

#endif
