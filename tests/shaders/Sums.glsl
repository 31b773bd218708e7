// Adds up numbers in two steps, each a kernel, and lays them out in a block of pixels.
#pragma kernel Square 4
#pragma kernel Add
#pragma kernel Spread 2 2 2

buffer _Numbers { uint numbers[]; };
buffer _Total { uint total[]; };
layout(rg32f) uniform image3D _Block;
uniform int _Count;
uniform float _Scale = 10;

void Square()
{
    numbers[gl_GlobalInvocationID.x] *= numbers[gl_GlobalInvocationID.x];
}

void Add()
{
    for (int i = 0; i < _Count; i++) total[0] += numbers[i];
}

void Spread()
{
    ivec3 place = ivec3(gl_GlobalInvocationID);
    imageStore(_Block, place, vec4(place.x + place.y * _Scale + place.z * _Scale * _Scale, numbers[place.x], 0, 0));
}
