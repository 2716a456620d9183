#include "ground"

// Rock that has swallowed the swords of giants: a large blade and a small one are left bare in it. To their right it was washed out.
float along(vec2 p) { return markAt(p.x, 56.0).x; }

// So far along a blade from the floor, and beside its ridge.
vec2 onBlade(vec2 p, float at, float leans) { return rotated(vec2(along(p) - at, p.y), leans); }

// How far within it this is. A dark ridge runs down its middle.
float blade(vec2 q, float broad, float reach) {
    float aside = abs(q.x), ridge = broad * (0.13 - 0.015 * q.y);
    return min(min(broad - 0.03 * q.y, 0.5 * (reach - q.y)) - aside, 9.0 * (aside - ridge));
}

float side(vec2 p) { return hollow(vec2(along(p) - 20.0, p.y), 0.3, 0.9); }

float body(vec2 p) {
    float chips = 1.2 * jagged(p.y * 0.7, seed) + 0.3 * jagged(p.y * 2.7, seed);
    float rock = max(side(p), hollow(vec2(34.0 - along(p) + chips, p.y), 0.9, 0.7));
    return min(rock, -max(blade(onBlade(p, 9.0, 0.2), 1.5, 6.0), blade(onBlade(p, 0.0, -0.25), 0.6, 4.0)));
}

void main() {
    begin(torn);
    float x = along(below), away = side(below);
    grain = vec2(below.x + depth, mix(depth, 0.8 * away, smoothstep(0.0, 9.0, x) * smoothstep(28.0, 18.0, x))); // the brush came up and turned
    dry = smoothstep(2.6, 0.6, away) * smoothstep(-0.1, 0.0, away) * smoothstep(20.0, 15.0, x);
    frays = smoothstep(11.0, 14.0, x);
    finish(0.0);
}
