#include "hero"

// A stroke as it comes from the brush. What its quads carry: how dry the brush was there, half its width, its way until there, and half the width of
// the quad, both as parts of the widest. So hairs stay as broad as they are, and where the stroke gets thinner they end one by one.
const vec3 jade = vec3(0.14, 0.55, 0.49), deep = vec3(0.02, 0.19, 0.185);

void main() {
    float dry = tint.x, full = tint.y, way = tint.z, aside = (2.0 * uv.y - 1.0) * tint.w;

    // Some thick ones, each with a length of its own, and finer ones between them. They wander, since no hand is steady.
    float hand = noise(way * 0.2, 20.0), strand = aside + 0.25 * hand;
    float fine = noise(vec2(way * 0.3, strand * 9.0 + 40.0)), grain = noise(vec2(way * 1.6, strand * 18.0));
    float hair = 0.5 + 2.0 * (0.54 * noise(vec2(way * 0.05, strand * 3.6 + 5.0)) + 0.3 * fine + 0.16 * grain - 0.5);

    // The belly is one wet body. Behind it they end all across the stroke.
    float loose = smoothstep(0.0, 0.3, dry), left = hair + 0.6 + loose * (1.2 * fine - 0.9) - 1.15 * dry;
    float edge = full * (1.0 - (0.3 + 0.3 * loose) * smoothstep(0.1, 0.5, full) * clamp(1.0 - hair, 0.0, 1.0)) - abs(aside);
    float drawn = clamp(left / clamp(fwidth(left), 0.05, 0.3) + 0.5, 0.0, 1.0) * clamp(edge / max(1.4 * fwidth(aside), 0.001) + 0.5, 0.0, 1.0);

    // It drags ink along, most of it in the belly: from one side to the other as the wrist turns, and not all the way. Here and there a hair had none.
    // The outermost one is thin, and pale.
    float core = smoothstep(0.0, 0.1, 0.12 + 0.45 * fine - 0.2 * smoothstep(0.0, 0.45, dry) + 0.6 * (hair - 0.5) - abs(aside + (1.1 * hand - 0.65) * full));
    float spent = 0.6 * fine + 0.4 * grain - 0.73;
    float slit = clamp(spent / max(fwidth(spent), 0.04) + 0.5, 0.0, 1.0) * smoothstep(0.4, 0.6, full) * smoothstep(0.05, 0.15, edge);
    float thin = smoothstep(0.09, 0.05, edge) * smoothstep(0.3, 0.5, full);
    vec3 tone = mix(jade * (0.55 + 0.8 * hair), deep, core);
    tone = mix(tone, 1.25 * jade, thin);
    colour = vec4(mix(tone, paper, slit), 1) * drawn * mix(0.3, 1.0, smoothstep(1.7, 2.7, fromHer())) * seen();
}
