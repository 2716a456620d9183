#include "sky"

// Evening lies in layers: a few thin pulls of a half-dry brush, one from each side.
float streak(float i) {
    float own = hash(vec2(i, seed)), other = hash(vec2(seed, i + 5.0)), side = mod(i + floor(seed), 2.0) * 2.0 - 1.0;
    vec2 p = place - vec2(side * (11.0 + 10.0 * own), 15.5 + 4.0 * i + 2.0 * other);
    return pull(p * vec2(-side, 1.0), vec2(15.0 + 9.0 * other, 1.3 + 1.7 * own), seed + 3.0 * i, 0.9);
}

void main() { finish(air(), 0.8 * max(streak(0.0), streak(1.0))); }
