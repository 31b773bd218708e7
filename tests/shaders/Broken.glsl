#include "scenic.glsl"

#ifdef VERTEX
void main() { gl_Position = vec4(missing, 1); }
#endif
#ifdef FRAGMENT
void main() { }
#endif
