#include "cavern"
#include "daylight"
#include "pull"

// The back wall of a cave, with a cleft from the roof to the ground where other skies have their sun. Daylight shines through it.

// Returns the distance from the middle of the cleft to one of its edges, at the height of this pixel. own: a seed for each edge.
float breadth(float own) { return disc.z * (1.0 - 0.8 * smoothstep(2.0, -14.0, place.y - disc.y)) * (0.75 + 0.5 * jagged(place.y * 0.27, own)); }

// Returns the ink of the layers in the rock. They rise towards the cleft, and those on one side don't continue on the other. aside: distance to the
// right of the cleft's middle.
float layers(float aside) {
    const float high = 3.1;
    float side = aside < 0.0 ? -1.0 : 1.0;
    vec2 p = rotated(place - disc.xy, -side * 0.2) + vec2(0.0, 0.7 * side);
    p.y += 5.0 * sway(vec2(p.x * 0.06 + side, seed)) + 0.35 * jagged(p.x * 0.5, seed);
    float number = floor(p.y / high), down = 1.0 - p.y / high + number, own = hash(vec2(number, seed + side));
    float load = 0.72 + 0.45 * own - 0.75 * down - 0.025 * abs(aside) - 0.55 * noise(vec2(p.x * 0.11, number + seed));
    return pull(vec2(2.5 * p.x, 1.6 * down + 7.0 * own), load) * smoothstep(0.0, 9.0, place.y) * smoothstep(22.0, 12.0, abs(aside));
}

void main() {
    float aside = place.x - disc.x - 3.0 * jagged(place.y * 0.16, seed) - 0.8 * jagged(place.y * 0.7, seed + 1.0) + 1.9;
    aside += 0.5 * (sway(place * vec2(0.9, 1.1) + seed) - 0.5) + 0.12 * (noise(place * 5.0) - 0.5); // irregular, as drawn by hand
    float left = breadth(seed + 3.0) + aside, within = min(left, breadth(seed + 2.0) - aside);
    float thick = disc.z * (0.3 + 0.5 * sway(vec2(place.y * 0.35, seed + 4.0))); // width of the wall's inner side, visible at the left
    pixel = fwidth(place.y);
    float low = place.y + 8.0 * noise(vec2(place.x * 0.12, seed)) - 4.0, dark = 8.0 * exp(-0.008 * aside * aside) * smoothstep(0.0, 10.0, low);
    vec3 tone = mix(paper, above, min(wall(dark) * (1.0 + 0.05 * dark), 1.0));
    tone = mix(tone, above, 0.4 * layers(aside));
    vec2 falls = rotated(place - disc.xy + vec2(1.0, 1.5), -2.55); // daylight that falls down to the left
    tone = mix(tone, discTone, 0.8 * step(0.0, falls.x) * smoothstep(30.0, 8.0, falls.x) * bare(falls.y, falls.x, 2.2 + 0.14 * falls.x, seed));
    // The inner side of the wall: brush strokes downwards, which run dry towards the light.
    vec2 fall = rotated(place.yx, 0.3) * vec2(5.0, 0.8);
    float wet = 1.3 - left / thick - 0.5 * noise(vec2(place.y * 0.45, seed));
    vec3 side = mix(mix(paper, above, 0.45), ink, 0.8 * min(pull(fall, wet + 0.3 * (noise(place * 9.0) - 0.5)), 1.0));
    tone = mix(tone, mix(side, discTone, clamp((left - thick) / pixel, 0.0, 1.0)), clamp(within / pixel, 0.0, 1.0));
    tone = mix(tone, ink, 0.8 * pressedLine(abs(within), 0.5 * noise(place * vec2(0.3, 0.35) + seed) - 0.2));
    // Paintings of the place have no ground there.
    colour = vec4(mix(paper, tone, smoothstep(-0.5, 2.0, place.y + noise(vec2(place.x * 0.4, seed)) - 0.5)), 1.0);
}
