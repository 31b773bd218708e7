// Shows nothing, but writes "_Stencil" wherever it covers the picture.
#pragma cull off
#pragma write stencil
#include "Unlit.glsl"
