#include "sky"

// Evening lies in layers: a few pulls of a broad, half-dry brush, sharp below and lost above.
float streak(float i) {
    float own = hash(vec2(i, seed)), other = hash(vec2(seed, i + 5.0)), side = mod(i + floor(seed), 2.0) * 2.0 - 1.0;
    vec2 p = rotated(place - vec2(side * (9.0 + 13.0 * own), 16.0 + 5.0 * i + 2.0 * other), 0.04 * side * own);
    float along = p.x / (13.0 + 12.0 * other), high = (0.9 + 2.2 * own) * max(1.0 - along * along, 0.0);
    float up = p.y + 0.8 * high * (noise(vec2(p.x * 0.11, i + seed)) - 0.2) + 0.25 * (cloud(p * vec2(0.35, 0.8)) - 0.5);
    float hairs = noise(vec2(p.x * 0.07 + 9.0 * i, up * 3.2)), dry = smoothstep(-0.3, 1.0, along * side);
    return smoothstep(0.0, 0.35, up) * smoothstep(high, 0.0, up) * smoothstep(0.0, 0.5, hairs + 0.4 - 0.85 * dry) * step(0.02, high);
}

void main() { finish(air(), 0.7 * max(streak(0.0), streak(1.0))); }
