#include "hero"

// A stroke as it comes from the brush. What its quads carry: how dry the brush was there, half its width, how far that lies before the finger,
// and how much ink gathers where a short one turns.
const float margin = 0.3;  // StreamInk.Margin
const float point = 2.6;   // StreamInk.Point
const float blunt = 1.3;   // StreamInk.Blunt
const float slant = 0.7;   // of the hand that holds the brush
uniform float come;        // the way of the brush until now
uniform float hairs;       // so many of them it has, as a part of those of a broad one
uniform float flick;       // 1: a short one, with a blunt head
uniform float onGiants;    // 1: they are black, so more of the paper stays bare round it
const vec3 jade = vec3(0.15, 0.55, 0.49), rim = vec3(0.95, 0.93, 0.87);

// How much of the ink behind her is left: it grows dry towards her, hair by hair.
float leftBehindHer() {
    float hair = noise((place - _HeroPlace.xy) * vec2(0.7, 5.0));
    return 0.35 + 0.65 * smoothstep(1.7, 2.7, fromHer() + 0.7 * (hair - 0.5));
}

void main() {
    float dry = max(tint.x, 0.0), broad = tint.y, way = come + tint.z, across = (2.0 * uv.y - 1.0) * (broad + margin);
    float behind = -tint.z - slant * across, aside = across / max(broad, 0.01);
    float ahead = max(tint.z, 0.0) / max(mix(point, blunt, flick) * broad, 0.01);
    float away = length(vec2(across + 0.7 * ahead * mix(1.0, ahead, flick) * broad, min(tint.x, 0.0))) + broad * pow(ahead, 1.5 + 0.7 * flick);

    // Its hairs: some thick ones, each with a length of its own, and fine ones between them. They wander, since no hand is steady.
    float strand = hairs * (aside + 0.25 * noise(vec2(way * 0.2, 20.0)));
    float thick = noise(vec2(way * 0.05, strand * 5.0 + 5.0)), fine = noise(vec2(way * 0.5, strand * 9.0 + 40.0));
    float grain = noise(vec2(way * 2.0, strand * 16.0));
    float hair = 0.5 + 2.0 * (0.5 * thick + 0.28 * fine + 0.22 * grain - 0.5);

    // One body, which only its outermost hairs leave, and none where it is wet, behind the finger. As the brush runs dry they end one by one, all
    // across it.
    float wet = smoothstep(3.0, 0.5, behind / max(broad, 0.01));
    float border = broad * (0.92 + 0.4 * (1.0 - 0.45 * wet) * (hair - 0.5)) - away;
    float wear = 1.2 * dry - 0.2;
    float left = hair - wear;
    float drawn = clamp(left / clamp(fwidth(left), 0.05, 0.25) + 0.5, 0.0, 1.0) * smoothstep(0.0, 0.05, border);

    // Before giants, who are black, paper stays bare round it.
    float bare = onGiants * smoothstep(-0.14, -0.10, border) * smoothstep(-0.14, -0.1, left);

    // It is jade, and has one core of ink, whose hairs are as uneven.
    float core = 0.2 - 0.15 * dry + 0.35 * (hair - 0.5) - abs(aside + 0.25);
    core = smoothstep(0.0, 0.06, core) * smoothstep(0.5, 2.5, behind / max(broad, 0.01) + 3.0 * (fine - 0.5));

    // Where a short one was pressed down, or turned, it is dark and even.
    float pool = max(flick * smoothstep(2.6, 0.6, behind / max(broad, 0.01) + 2.0 * (thick - 0.5)), tint.w);
    vec3 tone = mix(jade * (0.7 + 0.6 * mix(hair, 0.5, 0.7 * pool)) * (1.0 - 0.45 * pool), ink * 0.8, core * (1.0 - pool));
    tone = mix(paper, tone, leftBehindHer());
    colour = vec4(mix(rim * bare, tone, drawn), mix(bare, 1.0, drawn)) * seen();
}
