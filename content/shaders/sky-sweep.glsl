#include "sky"

// A single sweep of the broadest brush, down from above and out over the land, and a second, narrower one in it before that had dried.
// Their lower border dried first; where they end, their hairs part.
float sweep(float along, float across, float own) {
    float border = mix(0.12, 0.8, smoothstep(0.3, 0.65, noise(place * 0.12 + own)));
    float hairs = 0.6 * noise(vec2(along * 3.0 + own, across * 5.0)) + 0.4 * noise(vec2(along * 5.0, across * 15.0 + own));
    float parted = smoothstep(0.0, 0.25, hairs + 0.25 - 0.9 * smoothstep(0.15, 1.0, along));
    across += 0.4 * (cloud(place * vec2(0.15, 0.35) + own) - 0.5); // its border ran, its hairs didn't
    return smoothstep(-1.0, 0.2, across) * smoothstep(1.0, 1.0 - border, across) * parted * smoothstep(1.0, 0.8, along);
}

void main() {
    float own = hash(vec2(seed, 4.0)), other = hash(vec2(seed, 7.0));
    float along = (30.0 + place.x * away()) / (46.0 + 12.0 * own), on = clamp(along, 0.0, 1.0);
    float middle = 27.0 - (13.0 + 5.0 * other) * on + 4.0 * on * on + 1.6 * (noise(vec2(on * 4.0, seed)) - 0.5);
    float below = middle - place.y + 1.6 * (noise(place * vec2(0.06, 0.1) + seed) - 0.5), reach = 5.5 * (1.0 - 0.65 * on);
    float first = sweep(along, below / reach, seed), second = sweep(along * 1.25, (below - 0.3 * reach) / (0.45 * reach), seed + 5.0);
    lay(0.34 * first + 0.26 * second);
}
