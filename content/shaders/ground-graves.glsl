#include "sunken"

// Black rock has swallowed the sword of a giant. It lies aslant, its hilt right below the floor, and its point is lost in the dark.
const float reach = 25.0;

// q: from its guard towards the point, and beside its ridge, which parts a wet half of the blade from a dry one.
float sword(vec2 q) {
    float part = q.x / reach, wide = 1.5 * min(1.0 - 0.2 * part, 4.0 * (1.0 - part)), side = step(0.0, q.y);
    float blade = pulled(min(min(wide - abs(q.y), abs(q.y) - 0.07), q.x), mix(1.35, 0.9, side) - 0.8 * part, vec2(q.x, 0.8 * q.y + 5.0 * side));
    float hilt = max(min(0.5 - abs(q.y), 3.0 - abs(q.x + 3.0)), 0.3 - abs(length(q + vec2(6.9, 0.0)) - 1.0)); // ends in a ring
    float drawn = over(blade, hilt, 1.2 + 0.07 * q.x, vec2(0.6 * q.x, q.y + 9.0));
    return flick(drawn, q, vec2(-0.6, -3.0), vec2(-0.4, 3.4), -0.7, 0.55); // its guard
}

void main() {
    begin(torn);
    Mark grave = markAt(below.x, 44.0);
    float way = grave.own < 0.5 ? 1.0 : -1.0, x = grave.x - 16.0 + 10.0 * way; // from its guard
    vec2 p = vec2(way * x, plumb(depth, below.x, below.x - x) - 1.5);
    sink(0.8 * sword(1.25 * rotated(p, 0.1)), 5.0);
}
