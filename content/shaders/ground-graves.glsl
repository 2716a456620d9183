#include "ground"

// Rock that has swallowed the swords of giants: a large blade and a small one are left bare in it. Beside them it was washed out.
Mark washed(float x) { return markAt(x, 56.0); }

// So far along a blade from the floor, and before its back.
vec2 onBlade(vec2 p, float at, float leans) { return rotated(vec2(washed(p.x).x - at, p.y), leans); }
vec2 onLarge(vec2 p) { return onBlade(p, 7.0, 0.2); }

// How far within it this is: its back is straight, and its edge bends up into the point.
float blade(vec2 q, float broad, float reach) {
    float part = clamp(q.y / reach, 0.0, 1.0);
    return min(min(q.x, broad * (1.0 - 0.2 * part - 0.8 * pow(part, 5.0)) - q.x), reach - q.y);
}

float side(vec2 p) { return hollow(vec2(washed(p.x).x - 20.0, p.y), 0.3, 0.9); }

float body(vec2 p) {
    float chips = 1.2 * jagged(p.y * 0.7, seed) + 0.3 * jagged(p.y * 2.7, seed);
    vec2 q = onLarge(p);
    float swords = max(blade(q, 2.9, 6.0), blade(onBlade(p, -5.0, -0.25), 0.8, 3.6));
    float groove = 0.16 * (1.0 - q.y / 4.6) + 0.04 - abs(q.x - 0.75);
    return max(min(max(side(p), hollow(vec2(34.0 - washed(p.x).x + chips, p.y), 0.9, 0.7)), -swords), q.y < 4.6 ? groove : -1.0);
}

void main() {
    begin(torn);
    float x = washed(below.x).x;
    grain = vec2(below.x + depth, side(below)); // the brush came down and turned along what is left of the floor
    dry = smoothstep(10.0, 16.0, x) * smoothstep(30.0, 24.0, x);
    finish(0.0);
}
