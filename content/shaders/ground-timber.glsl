#include "ground"

// A tree so thick that a house stands in it: the strokes below the edge are its years, and flow round knots.
void main() {
    begin(torn);
    Mark knot = markAt(uv.x, 23.0);
    vec2 p = vec2(knot.x - 8.0, depth - 2.7 - 0.8 * knot.other) * vec2(0.36, 1.0);
    float away = length(p) + 0.2 * noise(3.0 * p), push = sign(p.y) * 1.3 * exp(-away * 1.1), size = 0.45 + 0.25 * knot.own;
    float years = layers(vec2(uv.x, depth - push + 0.6 * noise(vec2(uv.x * 0.08, seed)) - 1.3), 0.75, 0.3);
    finish(away < size ? hairs(vec2(p.x, 0.6 * away), 1.3 - 0.4 * away / size) : years);
}
