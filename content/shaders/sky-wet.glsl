#include "sky"

// Ink on paper that was still wet: it has run out on all sides, and stands darkest where it was dropped.
float drop(vec2 p, vec2 size, float own) {
    p += size.y * 1.6 * (vec2(cloud(p * 0.07 + own), cloud(p * 0.09 + own + 20.0)) - 0.5);
    float away = length(p / size * vec2(1.0, p.y < 0.0 ? 1.5 : 0.8)), run = 0.7 * (cloud(p * vec2(0.1, 0.16) + own) - 0.5);
    return smoothstep(1.15, 0.0, away + run);
}

void main() {
    float own = hash(vec2(seed, 4.0)), other = hash(vec2(seed, 7.0)), side = own < 0.5 ? -1.0 : 1.0;
    float large = drop(place - vec2(side * (13.0 + 8.0 * other), 24.0), vec2(26.0, 8.0), seed), small = drop(place - vec2(-side * (12.0 + 9.0 * own), 17.0 + 3.0 * other), vec2(11.0, 2.6), seed + 5.0);
    finish(air(), 0.6 * max(large, 0.7 * small));
}
