#include "hero"

// A stroke as it comes from the brush. What its quads carry: how dry the brush was there, how much of their width it took, its way until there,
// and 1 before giants.
const vec3 jade = vec3(0.14, 0.55, 0.49), deep = vec3(0.02, 0.11, 0.12);

void main() {
    float dry = tint.x, broad = max(tint.y, 0.01), way = tint.z, dark = tint.w, across = 2.0 * uv.y - 1.0;

    // The brush leans: one edge is sharp and follows the hand, the other one swells later, touches the paper less, and its hairs leave it.
    float lost = smoothstep(-0.2, 0.3, across / broad), pressed = smoothstep(0.0, 0.6, tint.y);
    float aside = across / max(broad * mix(1.0, pressed, lost), 0.01), pixel = max(fwidth(aside), 0.001);
    dry += 0.2 * pressed * smoothstep(0.0, 0.9, aside);

    // Its hairs: some thick ones, each with a length of its own, and finer ones between them. They wander, since no hand is steady.
    float strand = aside + 0.25 * noise(vec2(way * 0.2, 20.0));
    float fine = noise(vec2(way * 0.3, strand * 9.0 + 40.0)), grain = noise(vec2(way * 1.6, strand * 18.0));
    float hair = 0.5 + 2.0 * (0.54 * noise(vec2(way * 0.05, strand * 3.6 + 5.0)) + 0.3 * fine + 0.16 * grain - 0.5);

    // They part into locks: the paper between them shows first as a streak, and wider the drier they get.
    float row = 1.7 * strand + 0.5 * noise(way * 0.25, 61.0), line = floor(row + 0.5), own = noise(way * 0.07, 7.3 * line + 80.0);
    float parted = (0.32 * dry + 0.14 - 0.36 * own) * (0.2 + 1.1 * fine + 0.5 * grain) * smoothstep(0.3, 0.6, broad) * (1.0 - 0.45 * dark);
    float slit = clamp((parted - abs(row - line - 0.7 * (own - 0.5))) / max(fwidth(row), 0.01) + 0.5, 0.0, 1.0) * step(0.0, parted);
    float open = slit * smoothstep(0.08, 0.11, parted) * (1.0 - dark);

    // The belly is one wet body. Behind it they end one by one, all across the stroke.
    float loose = smoothstep(0.0, 0.3, dry), left = hair + 0.6 - 0.3 * loose - 1.15 * dry;
    float edge = 0.94 + mix(0.3, 0.8, lost) * loose * (hair - 0.5) - abs(aside);
    float drawn = clamp(left / clamp(fwidth(left), 0.05, 0.3) + 0.5, 0.0, 1.0) * clamp(edge / pixel + 0.5, 0.0, 1.0) * (1.0 - open);

    // It drags ink along, most of it in the belly.
    float core = smoothstep(0.0, 0.1, 0.4 - 0.26 * smoothstep(0.0, 0.5, dry) + 0.6 * (hair - 0.5) - abs(aside + 0.35));
    vec3 tone = mix(mix(jade * (0.55 + 0.8 * hair), deep, core), paper, slit);
    colour = vec4(tone, 1) * drawn * mix(0.3, 1.0, smoothstep(1.7, 2.7, fromHer())) * seen();
}
