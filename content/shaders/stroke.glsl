#include "hero"

// A stroke as it comes from the brush. What its quads carry: how dry the brush was there, half its width, whether its hairs held together, and
// how far that lies before the finger. Round the ink, and between its hairs, the paper stays bare, however dark what it crosses is.
const float margin = 0.3;  // StreamInk.Margin
const float point = 2.6;   // StreamInk.Point
const float slant = 0.7;   // of the hand that holds the brush
uniform float come;        // the way of the brush until now
uniform float onGiants;    // 1: they are as black as it is, so more of the paper stays bare, and jade is all round
const vec3 jade = vec3(0.15, 0.55, 0.49);

// How much of the ink behind her is left: it grows dry towards her, hair by hair.
float leftBehindHer() {
    float hair = noise((place - _HeroPlace.xy) * vec2(0.7, 5.0));
    return 0.35 + 0.65 * smoothstep(1.7, 2.7, fromHer() + 0.7 * (hair - 0.5));
}

void main() {
    float dry = max(tint.x, 0.0), broad = tint.y, way = come + tint.w, across = (2.0 * uv.y - 1.0) * (broad + margin);
    float behind = -tint.w - slant * across, aside = across / max(broad, 0.01);
    float ahead = max(tint.w, 0.0) / max(point * broad, 0.01);
    float away = length(vec2(across + 0.3 * ahead * broad, min(tint.x, 0.0))) + broad * pow(ahead, 1.5);
    float sway = noise(vec2(way * 0.35, 2.5 * clamp(aside, -1.0, 1.0) + 3.0));
    float border = broad * (0.85 + 0.2 * sway) - away;

    // Held aslant it is pressed down on one side, and on the other one its hairs part from the beginning; where it is dry they leave the paper.
    float fine = smoothstep(0.05, 0.12, fwidth(aside)); // those that would be finer than the screen are left out
    float hair = 0.5 * noise(vec2(way * 0.16, aside * 8.0 + 20.0)) + 0.5 * mix(noise(vec2(way * 0.3, aside * 17.0 + 5.0)), 0.5, fine);
    float whole = tint.z; // then it is full, and where it is dry it only grows thinner
    hair = max(hair * (1.0 - whole * whole * whole), whole - 0.1 - 0.6 * abs(aside - 0.25));
    float light = smoothstep(0.5, -1.0, aside) * smoothstep(0.0, 2.5, behind / max(broad, 0.01));
    float parted = (0.33 + 0.45 * light * light) * (1.0 - min(dry, 1.0)) * (1.0 - max(onGiants, whole));
    float wear = parted + 0.85 * dry - 0.1;
    float drawn = smoothstep(-0.05, 0.07, hair - wear) * smoothstep(0.0, 0.05, border);

    // Only where it is pressed down its border has a rim of bare paper: one all round would be an outline. It gives way hair by hair, too.
    float fibres = noise(vec2(way * 3.0, across * 9.0));
    float reach = mix(min(0.14, 0.45 * broad) * smoothstep(-0.1, 0.3, aside), margin, onGiants);
    reach *= 0.3 + 0.7 * smoothstep(0.3, 0.75, 0.6 * hair + 0.4 * fibres);
    float spared = mix(0.12, 0.32, onGiants) * smoothstep(1.0, 0.5, dry); // never longer than its ink
    float bare = smoothstep(-reach, 0.04 - reach, border) * smoothstep(-0.02, 0.02, hair - wear + spared);
    float bright = 0.6 * max(smoothstep(0.03, 0.0, border), onGiants); // they are as black as ink; between hairs it has the tone of the air
    vec3 rim = mix(paper, vec3(0.95, 0.93, 0.87), bright);
    vec3 tone = ink * 0.8 + 0.24 * smoothstep(0.35, 0.75, 1.0 - hair) * smoothstep(0.0, 0.5, dry);

    // The brush was dipped into jade last, with one side: that runs from its point into one edge of the ink, and along some of its hairs.
    float strand = 0.75 * noise(vec2(way * 0.16, across * 3.4 + 50.0)) + 0.25 * noise(vec2(way * 0.5, across * 17.0));
    float edge = min((0.07 + 0.09 * sway) * (0.5 + hair) * mix(smoothstep(-0.4, 0.2, aside), 1.3, onGiants), 0.25 * broad);
    float wet = aside - 1.2 + 0.5 * strand + 1.35 * exp(-0.9 * max(behind, 0.0) / max(broad, 0.01));
    float living = max(smoothstep(0.0, 0.03, max(edge - border, broad * wet)), smoothstep(0.69, 0.73, strand));
    tone = mix(tone, jade * (0.85 + 0.3 * hair), living);
    tone = mix(rim, tone, leftBehindHer());
    colour = vec4(mix(rim * bare, tone, drawn), mix(bare, 1.0, drawn)) * seen();
}
