#include "sunken"

// Courses of blocks, each as large as a house, that nobody living has laid. Out of one of them looks an eye.
const float high = 2.1, first = 0.3; // of a course, and above the uppermost

float block(vec2 p) {
    float row = floor((p.y - first) / high), down = p.y - first - row * high, around = abs(p.x);
    Fold one = foldAt(p.x + 31.0 * row, 7.0);
    bool looks = row == 0.0 && around < 5.2; // the one with the eye
    float side = looks ? 5.2 - around : min(border(one), row == 0.0 ? around - 5.2 : farAway), own = looks ? 0.0 : one.own;
    float chips = 0.14 * jagged(1.3 * p.x, row) + 0.14 * jagged(2.1 * p.y, floor(0.2 * p.x));
    return over(0.0, min(side, min(down, high - down)) - 0.05 - chips, 1.0 - 1.7 * down / high, 1.5 - 0.7 * own, vec2(p.x, 0.9 * down + 9.0 * own));
}

// How far within what is cut into the stone: two lids, and what looks out between them.
float eye(vec2 p) {
    float lid = 0.85 - 0.075 * p.x * p.x - abs(p.y), round = length(p + vec2(0.0, 0.1));
    return max(0.04 + 0.13 * noise(below) - abs(lid), min(lid, max(0.24 - round, 0.09 - abs(round - 0.62))));
}

void main() {
    begin(laid);
    Mark pit = markAt(below.x, 46.0);
    float x = pit.x - 18.0;
    vec2 p = vec2(x, plumb(depth, below.x, below.x - x));
    sink(block(p) * smoothstep(18.0, 10.0, abs(x)) * (1.0 - sharp(eye(p - vec2(0.0, first + 0.5 * high)))));
}
