#pragma queue 3000
#pragma blend alpha
#pragma cull off
#pragma write color
#include "Unlit.glsl"
