#include "hero"

// A stroke as it comes from the brush. What its quads carry: how dry the brush was there, half its width, whether its hairs held together, and
// how far that lies before the finger.
const float margin = 0.3;  // StreamInk.Margin
const float point = 2.6;   // StreamInk.Point
const float slant = 0.7;   // of the hand that holds the brush
uniform float come;        // the way of the brush until now
uniform float onGiants;    // 1: they are black, so more of the paper stays bare round it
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

    // For the length of a blade it is dense. Then it parts into a few thick hairs, which leave the paper one after the other.
    float strand = 1.7 * aside + 0.9 * noise(vec2(way * 0.1, aside * 1.3 + 20.0));
    float fibre = noise(vec2(way * 0.35, aside * 9.0 + 5.0)), own = noise(vec2(way * 0.14, 7.0 * floor(strand + 0.5)));
    float hair = 0.46 + 0.38 * cos(6.28 * strand) + 0.6 * (own - 0.5) + (0.25 + 0.5 * min(dry, 1.0)) * (fibre - 0.5);
    float whole = tint.z; // then it is full, and where it is dry it only grows thinner
    hair = max(hair * (1.0 - whole * whole * whole), whole - 0.1 - 0.6 * abs(aside - 0.25));
    float parted = 0.62 * smoothstep(1.5, 5.5, behind) * smoothstep(0.0, 0.2, dry) * (1.0 - min(dry, 1.0)) * (1.0 - whole);
    float wear = parted + 0.85 * dry - 0.1;
    float fine = clamp(fwidth(strand), 0.06, 0.2); // no hair is finer than the screen
    float drawn = smoothstep(-fine, fine, hair - wear) * smoothstep(0.0, 0.05, border);

    // Only where it is pressed down its border has a rim of bare paper: one all round would be an outline. It gives way hair by hair, too.
    float fibres = noise(vec2(way * 3.0, across * 9.0));
    float reach = mix(min(0.14, 0.45 * broad) * smoothstep(-0.1, 0.3, aside), margin, onGiants);
    reach *= (0.3 + 0.7 * smoothstep(0.3, 0.75, 0.6 * hair + 0.4 * fibres)) * smoothstep(0.5, 0.2, wear);
    float spared = mix(0.04, 0.14, onGiants) * smoothstep(1.0, 0.5, dry); // never longer than its ink
    float bare = smoothstep(-reach, 0.04 - reach, border) * smoothstep(-0.02, 0.02, hair - wear + spared);
    float bright = 0.6 * max(smoothstep(0.03, 0.0, border), onGiants); // between hairs it has the tone of the air
    vec3 rim = mix(paper, vec3(0.95, 0.93, 0.87), bright);

    // It is jade. Ink runs along the edge that is pressed down, and down one of its hairs.
    float edge = min((0.05 + 0.09 * sway) * smoothstep(-0.2, 0.5, aside), 0.2 * broad);
    float core = smoothstep(0.35, 0.2, abs(strand)) * smoothstep(0.8, 3.0, behind + 2.0 * fibre);
    vec3 tone = mix(jade * (0.75 + 0.5 * fibre), ink * 0.8, max(smoothstep(0.0, 0.03, edge - border), core));
    tone = mix(rim, tone, leftBehindHer());
    colour = vec4(mix(rim * bare, tone, drawn), mix(bare, 1.0, drawn)) * seen();
}
