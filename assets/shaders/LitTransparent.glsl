#pragma queue 3000
#pragma blend alpha
#pragma write color
#include "Lit.glsl"
