#include "hero"

// Wet ink that soaks into the paper as the alpha of the tint falls. Thin ink disappears first, with a soft edge, and the last pools turn grey.
uniform float faint = 0.4; // opacity of the last remains, from 0 to 1
uniform float bare; // radius in world units around the hero that stays free of ink, because she is as black; 0 for none

void main() {
    vec4 found = texture(picture, vec3(uv, page));
    float near = bare > 0.0 ? smoothstep(2.0 * bare, bare, fromHer()) : 0.0;
    float faded = max(1.0 - tint.a, near), gone = 1.15 * faded * faded, around = textureLod(picture, vec3(uv, page), 4.0).a;
    float fibre = noise(uv * pictureSize * 0.03), there = found.a * (0.25 + 0.45 * around + 0.5 * fibre);
    colour = found * vec4(tint.rgb / max(tint.a, 0.001), 1) * smoothstep(gone - 0.15, gone + 0.05, there) * mix(faint, 1.0, tint.a) * seen();
}
