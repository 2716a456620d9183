#include "hero"

// A stroke as it comes from the brush. What its quads carry: how dry the brush was there, how much of their width it took, its way until there.
const vec3 jade = vec3(0.14, 0.55, 0.49), deep = vec3(0.02, 0.11, 0.12);

void main() {
    float dry = tint.x, way = tint.z, across = 2.0 * uv.y - 1.0;

    // The brush leans: one edge is sharp and follows the hand, the other one swells later, and its hairs leave it.
    float lost = smoothstep(-0.2, 0.3, across / max(tint.y, 0.01));
    float aside = across / max(tint.y * mix(0.85, 1.1 * smoothstep(0.0, 0.6, tint.y), lost), 0.01), pixel = max(fwidth(aside), 0.001);

    // Its hairs: a few thick ones, each with a length of its own, and finer ones on them. They wander, since no hand is steady.
    float strand = aside + 0.3 * noise(vec2(way * 0.2, 20.0));
    float fine = noise(vec2(way * 0.3, strand * 8.0 + 40.0)), grain = noise(vec2(way * 1.6, strand * 16.0));
    float thick = noise(vec2(way * 0.05, strand * 3.0 + 5.0)), hair = 0.5 + 2.2 * (0.6 * thick + 0.24 * fine + 0.16 * grain - 0.5);

    // The belly is one wet body. Behind it they end one by one, all across the stroke.
    float loose = smoothstep(0.0, 0.3, dry), left = hair + 0.8 - 0.34 * loose - 1.2 * dry;
    float edge = 0.94 + mix(0.3, 0.9, lost) * loose * (hair - 0.5) - abs(aside);
    float drawn = clamp(left / clamp(fwidth(left), 0.05, 0.3) + 0.5, 0.0, 1.0) * clamp(edge / pixel + 0.5, 0.0, 1.0);

    // Its sharp side was dipped into ink, which jade covers as it dries. Between both one hair had none.
    float vein = aside + 0.58 + 0.25 * (noise(vec2(way * 0.18, 70.0)) - 0.5);
    float core = smoothstep(0.0, 0.1, 0.48 - 0.26 * smoothstep(0.0, 0.7, dry) + 0.36 * (fine - 0.5) + 0.15 * (grain - 0.5) - max(vein, -0.7 * vein));
    float slit = smoothstep(0.0, 0.06, 0.16 * smoothstep(0.05, 0.5, dry) + 0.3 * (fine - 0.6) - abs(vein - 0.56));
    vec3 tone = mix(mix(jade * (0.6 + 0.7 * hair), paper, slit), deep, core);

    colour = vec4(tone, 1) * drawn * mix(0.3, 1.0, smoothstep(1.7, 2.7, fromHer())) * seen();
}
