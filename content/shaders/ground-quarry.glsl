#include "sunken"

// Courses of blocks, each as large as a house, that nobody living has laid.
const float high = 2.1, first = 0.3; // of a course, and above the uppermost

float block(vec2 p) {
    float row = floor((p.y - first) / high), down = p.y - first - row * high;
    Fold one = foldAt(p.x + 31.0 * row, 7.0);
    float chips = 0.14 * jagged(1.3 * p.x, row) + 0.14 * jagged(2.1 * p.y, floor(0.2 * p.x));
    return over(0.0, min(border(one), min(down, high - down)) - 0.05 - chips, 1.0 - 1.7 * down / high, 1.5 - 0.7 * one.own,
        vec2(p.x, 0.9 * down + 9.0 * one.own));
}

void main() {
    begin(laid);
    Mark pit = markAt(below.x, 46.0);
    float x = pit.x - 18.0;
    sink(block(vec2(x, plumb(depth, below.x, below.x - x))) * smoothstep(18.0, 10.0, abs(x)));
}
