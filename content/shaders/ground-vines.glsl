#include "ground"

// A cliff over which green has grown: moss and old ivy hang over the edge in one dark mass, which ends in tufts.
float withGreen(float ink, float clump) {
    float x = place.x + 0.2 * noise(place * vec2(0.7, 1.3)), mass = noise(vec2(x * 0.3, seed));
    float tufts = 0.9 * jagged(x * 0.8, seed) + 0.3 * jagged(x * 3.1, seed) + 0.12 * jagged(x * 9.0, seed);
    float left = clump * (3.4 * mass * mass + tufts) - depth;
    return mix(ink, 1.2 * washes(0.6, 0.9, left - 0.5 * tufts + 0.2), sharp(left));
}

void main() {
    begin(torn);
    finish(withGreen(0.85 * rock(), smoothstep(0.35, 0.65, noise(vec2(place.x * 0.13 + seed, 8.0)))));
}
