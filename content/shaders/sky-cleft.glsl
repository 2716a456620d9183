#include "cavern"
#include "pull"

// The far wall of a cave. Where others have their sun it has burst from the roof to the ground, and day shines through.

// Half its breadth there, to one side. own: another one for each.
float breadth(float own) { return disc.z * (1.0 - 0.8 * smoothstep(2.0, -14.0, place.y - disc.y)) * (0.75 + 0.5 * jagged(place.y * 0.27, own)); }

// Down the plane that is turned away run cuts with the side of a brush, as an axe leaves them in wood: each begins sharp and wet, and ends dry.
// p: across them, and up; far: from where they begin, 0..1; broad: one of them.
float cuts(vec2 p, float far, float broad, float own) {
    float at = p.x / broad + 0.5 * noise(vec2(p.y * 0.3, own)), column = floor(at), across = at - column, reach = hash(vec2(column, own));
    float hair = 0.5 * noise(vec2(p.x * 3.0, p.y * 0.25 + own)) + 0.3 * noise(vec2(p.x * 10.0, p.y * 0.5)) + 0.2 * noise(p * 9.0);
    float left = 1.2 - far / (0.3 + 1.3 * reach) - 0.45 * across;
    return (0.35 + 0.8 * clamp(left, 0.0, 1.0)) * smoothstep(-0.05, 0.05, left - hair);
}

void main() {
    float aside = place.x - disc.x - 3.0 * jagged(place.y * 0.16, seed) - 0.8 * jagged(place.y * 0.7, seed + 1.0) + 1.9;
    float left = breadth(seed + 3.0) + aside, within = min(left, breadth(seed + 2.0) - aside);
    float thick = disc.z * (0.25 + 0.4 * jagged(place.y * 0.5, seed + 4.0)); // so much of the wall is seen at its left side
    pixel = fwidth(place.y);
    float low = place.y + 8.0 * noise(vec2(place.x * 0.12, seed)) - 4.0, dark = 8.0 * exp(-0.008 * aside * aside) * smoothstep(0.0, 10.0, low);
    vec3 tone = mix(paper, above, min(wall(dark) * (1.0 + 0.05 * dark), 1.0));
    vec3 side = mix(mix(paper, above, 0.6), ink, 0.8 * min(cuts(vec2(place.y + 0.6 * aside, aside), left / thick, 1.3, seed), 1.0));
    tone = mix(tone, mix(side, discTone, clamp((left - thick) / pixel, 0.0, 1.0)), clamp(within / pixel, 0.0, 1.0));
    colour = vec4(mix(tone, ink, 0.8 * pressedLine(abs(within), 0.5 * noise(place * vec2(0.3, 0.35) + seed) - 0.2)), 1.0);
}
