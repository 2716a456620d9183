#include "sunken"

// Black rock has swallowed the sword of a giant. It lies aslant, its hilt right below the floor, and its point is lost in the dark.
const float reach = 21.0;

// q: from its guard towards the point, and beside its ridge, which parts the lit half of the blade from the other one.
float sword(vec2 q) {
    float part = q.x / reach, wide = 1.25 * min(1.0 - 0.2 * part, 4.0 * (1.0 - part)), high = -q.y;
    float edge = abs(q.y) / max(wide, 0.01), ridge = high > 0.0 ? 0.3 + 0.7 * edge : -0.2 - 0.8 * edge;
    float drawn = over(0.0, min(min(wide - abs(q.y), abs(q.y) - 0.05), q.x), ridge, 1.4 - 0.6 * part, vec2(q.x, 0.8 * q.y));
    float wound = abs(fract(0.8 * q.x + 0.5 * q.y) - 0.5) - 0.09; // cord round its grip
    drawn = over(drawn, min(min(0.55 - abs(q.y), 2.6 - abs(q.x + 2.6)), wound), 1.6 * high, 1.3, vec2(q.x, q.y + 9.0));
    drawn = bent(drawn, q + vec2(6.4, 0.0), 0.95, 0.3); // the ring at its end
    drawn = flick(drawn, q, vec2(-0.3, -0.2), vec2(0.7, -2.4), 0.2, 0.5); // its guard
    return flick(drawn, q, vec2(-0.3, 0.2), vec2(0.7, 2.4), -0.2, 0.5);
}

void main() {
    begin(torn);
    Mark grave = markAt(below.x, 42.0);
    float way = grave.own < 0.5 ? 1.0 : -1.0, x = grave.x - 16.0 + 2.0 * way; // from its guard
    vec2 p = vec2(way * x, plumb(depth, below.x, below.x - x) - 2.0);
    sink(sword(1.15 * rotated(p, 0.06)));
}
