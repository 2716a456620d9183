#include "hero"

// A stroke as it comes from the brush. What its quads carry: how dry the brush was there, how much of their width it took, its way until there,
// and 1 before giants.
const vec3 jade = vec3(0.14, 0.55, 0.49), deep = vec3(0.02, 0.11, 0.12);

void main() {
    float dry = tint.x, way = tint.z, dark = tint.w, across = 2.0 * uv.y - 1.0;

    // The brush leans: one edge is sharp and follows the hand, the other one swells later, and its hairs leave it.
    float lost = smoothstep(-0.2, 0.3, across / max(tint.y, 0.01));
    float aside = across / max(tint.y * mix(1.0, smoothstep(0.0, 0.6, tint.y), lost), 0.01), pixel = max(fwidth(aside), 0.001);

    // Its hairs: some thick ones, each with a length of its own, and finer ones between them. They wander, since no hand is steady.
    float strand = aside + 0.25 * noise(vec2(way * 0.2, 20.0));
    float fine = noise(vec2(way * 0.3, strand * 9.0 + 40.0)), grain = noise(vec2(way * 1.6, strand * 18.0));
    float hair = 0.5 + 2.0 * (0.54 * noise(vec2(way * 0.05, strand * 3.6 + 5.0)) + 0.3 * fine + 0.16 * grain - 0.5);

    // The belly is one wet body. Behind it they end one by one, all across the stroke.
    float loose = smoothstep(0.0, 0.3, dry), left = hair + 0.6 - 0.3 * loose - 1.15 * dry;
    float edge = 0.94 + mix(0.3, 0.7, lost) * loose * (hair - 0.5) - abs(aside);
    float drawn = clamp(left / clamp(fwidth(left), 0.05, 0.3) + 0.5, 0.0, 1.0) * clamp(edge / pixel + 0.5, 0.0, 1.0);

    // It drags ink along, most of it in the belly, and beside that some hairs had none.
    float core = smoothstep(0.0, 0.1, 0.34 - 0.26 * smoothstep(0.0, 0.45, dry) + 0.7 * (hair - 0.5) - abs(aside + 0.35));
    float slit = smoothstep(0.0, 0.08, 0.02 + 0.1 * dry + 0.5 * (0.5 - hair) - abs(aside - 0.2)) * smoothstep(0.02, 0.12, dry);
    vec3 tone = mix(mix(jade * (0.55 + 0.8 * hair), paper, slit), deep, core);

    // A dry hair here and there leaves bare paper beside it, more of them before giants, who are black.
    float gap = (0.5 + 0.3 * dark) * smoothstep(0.3, 0.7, noise(vec2(way * 0.25, across > 0.0 ? 8.0 : 29.0)));
    float bare = clamp((edge + gap) / pixel + 0.5, 0.0, 1.0) * smoothstep(0.72, 0.8, fine + 0.35 * grain + 0.15 * dark);
    bare *= smoothstep(-0.2 - 0.2 * dark, 0.0, left) * smoothstep(0.1, 0.3, tint.y);
    colour = vec4(mix(paper * bare, tone, drawn), mix(bare, 1.0, drawn)) * mix(0.3, 1.0, smoothstep(1.7, 2.7, fromHer())) * seen();
}
