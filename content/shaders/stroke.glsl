#include "hero"

// A stroke as it comes from the brush. What its quads carry: how dry the brush was there, how much of their width it took, and its way until there.
const vec3 jade = vec3(0.13, 0.54, 0.48), deep = vec3(0.02, 0.11, 0.12);

float pixel; // across the stroke

// How much of a pixel lies between two borders, so far from here.
float between(float one, float other) {
    vec2 inside = clamp(vec2(one, other) / pixel + 0.5, 0.0, 1.0);
    return max(inside.x + inside.y - 1.0, 0.0);
}

void main() {
    float dry = tint.x, way = tint.z, aside = (2.0 * uv.y - 1.0) / max(tint.y, 0.01);

    // Its hairs: some thick ones, each with a length of its own, and fine ones between them. They wander, since no hand is steady,
    // and break on the grain of the paper.
    float strand = aside + 0.25 * noise(vec2(way * 0.2, 20.0));
    float thick = noise(vec2(way * 0.05, strand * 4.0 + 5.0)), fine = noise(vec2(way * 0.3, strand * 9.0 + 40.0));
    float hair = 0.5 + 2.0 * (0.6 * thick + 0.4 * fine - 0.5) + 0.2 * dry * (noise(place * 20.0) - 0.5);

    // The brush leans: one edge is sharp and follows the hand, on the other side it hardly touches the paper, and dries first.
    float across = (aside + 0.3) / 1.3, light = smoothstep(0.1, 1.0, across);
    pixel = max(fwidth(across), 0.001);
    float left = hair + mix(0.25, 0.65, smoothstep(0.15, 0.0, dry)) - 1.1 * dry - 0.3 * light * smoothstep(0.0, 0.6, dry);
    float drawn = clamp(left / max(fwidth(left), 0.1) + 0.5, 0.0, 1.0) * between(across + 0.5, 0.95 - across - 0.25 * dry * (1.0 - hair));

    // Pressed down it leaves ink along the sharp edge, then jade, and at last water. Beside the ink one hair lets the paper through: so it is found
    // on black as well.
    float wavy = across + 0.3 * (thick - 0.5), wide = 0.5 + thick - 1.4 * dry;
    float core = between(wavy + 0.15 + 0.17 * wide, 0.17 * wide - wavy - 0.15);
    float slit = between(wavy - 0.1 + 0.08 * wide, 0.08 * wide - wavy + 0.1) * smoothstep(0.0, 0.08, dry);
    vec3 tone = mix(mix(jade * (0.5 + 0.4 * hair + 0.8 * light), paper, slit), deep, core);
    colour = vec4(tone, 1) * drawn * mix(0.3, 1.0, smoothstep(1.7, 2.7, fromHer())) * seen();
}
