// Open ground with a faint line every metre, which fades into the sky behind it.
#pragma queue 2900
#pragma blend alpha
#pragma write color
#include "surface.glsl"

uniform vec4 _Lines = vec4(0.5, 0.57, 0.64, 0.45);

#ifdef FRAGMENT
void main()
{
    // How much of the pixel the nearest lines cover; where lines get too dense to see, they are an even tone.
    vec2 place = surface.position.xz, step = max(fwidth(place), 1e-6);
    vec2 width = vec2(0.008), drawn = max(width, step);
    vec2 away = abs(fract(place - 0.5) - 0.5);
    vec2 covered = clamp((drawn - away) / step + 0.5, 0, 1) * width / drawn;
    covered = mix(covered, width, clamp(step * 2 - 1, 0, 1));
    float line = max(covered.x, covered.y);

    float far = length(surface.position - _CameraPosition.xyz);
    float near = exp(-far * far / 900);
    result = vec4(mix(surface.color.rgb, _Lines.rgb, line * _Lines.a), surface.color.a * near);
}
#endif
