#include "sky"

// A single sweep of the broadest brush, down from above and out over the land: wet where it begins, and its hairs part where it ends.
void main() {
    float own = hash(vec2(seed, 4.0)), other = hash(vec2(seed, 7.0));
    float along = (30.0 + place.x * away()) / (46.0 + 12.0 * own), on = clamp(along, 0.0, 1.0);
    float middle = 28.0 - (13.0 + 5.0 * other) * on + 4.0 * on * on + 1.6 * (noise(vec2(on * 4.0, seed)) - 0.5);
    float across = (place.y - middle) / (6.5 * (1.0 - 0.6 * on));
    float hairs = 0.65 * noise(vec2(on * 5.0, across * 4.0 + seed)) + 0.35 * noise(vec2(on * 9.0 + seed, across * 11.0));
    float body = smoothstep(1.0, 0.15, abs(across) + 0.3 * (cloud(place * 0.12 + seed) - 0.5));
    float touches = mix(1.0, smoothstep(0.0, 0.95, hairs), smoothstep(0.1, 0.8, on));
    finish(air(), 0.75 * body * touches * smoothstep(1.0, 0.45, along));
}
