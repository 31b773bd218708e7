// Moves the vertices of a mesh with its blend shapes, then with its bones.
#pragma kernel Pose 64

// A mesh keeps its positions one after the other, then its normals.
buffer _Rest { float rest[]; };
buffer _Posed { float posed[]; };

struct BoneWeight { int bone; float weight; };
buffer _BoneWeights { BoneWeight boneWeights[]; };              // four for each vertex
buffer _Bones { mat4 bones[]; };                                // from the mesh's space, where it was bound, to where the bone takes it now
buffer _Shapes { float shapes[]; };                             // for each shape what the mesh's own floats change by
buffer _ShapeWeights { float shapeWeights[]; };

uniform int _VertexCount;
uniform int _ShapeCount;
uniform bool _HasBones;

vec3 Shaped(uint first)
{
    vec3 value = vec3(rest[first], rest[first + 1], rest[first + 2]);
    for (int i = 0; i < _ShapeCount; i++)
    {
        uint start = i * _VertexCount * 6 + first;
        value += shapeWeights[i] * vec3(shapes[start], shapes[start + 1], shapes[start + 2]);
    }
    return value;
}

void Put(uint first, vec3 value)
{
    posed[first] = value.x;
    posed[first + 1] = value.y;
    posed[first + 2] = value.z;
}

void Pose()
{
    uint vertex = gl_GlobalInvocationID.x;
    if (vertex >= _VertexCount) return;
    uint place = vertex * 3, normalPlace = (_VertexCount + vertex) * 3;
    vec3 position = Shaped(place), normal = Shaped(normalPlace);
    if (_HasBones)
    {
        mat4 turn = mat4(0);
        for (uint i = vertex * 4; i < vertex * 4 + 4; i++) turn += boneWeights[i].weight * bones[boneWeights[i].bone];
        position = (turn * vec4(position, 1)).xyz;
        normal = mat3(turn) * normal;
    }
    Put(place, position);
    Put(normalPlace, normal);
}
