#include "sunken"

// The black bank of a river has taken the boat that once went over it.
const float toBow = 11.0;

float hull(float drawn, vec2 p) { // p: from the middle of its board
    float part = p.x / toBow, board = p.y + 1.5 * part * part, deep = 2.9 * pow(max(1.0 - part * part, 0.0), 0.6);
    float planks = 3.0 * board / max(deep, 0.01), number = floor(planks), one = planks - number;
    float inside = min(min(board, deep - board), (0.5 - abs(one - 0.5)) * deep / 3.0 - 0.04);
    return over(drawn, inside, 1.0 - 1.8 * one, 1.45 - 0.2 * number, vec2(p.x, 1.2 * board + number));
}

void main() {
    begin(torn);
    Mark boat = markAt(below.x, 45.0);
    vec2 p = rotated(vec2(fromMiddle(boat), depth - 2.5), 0.05);
    float drawn = flick(0.0, p, vec2(-3.0, 1.0), vec2(16.5, -1.3), 0.1, 0.2); // its oar
    drawn = flick(drawn, p, vec2(1.0, 0.8), vec2(-2.5, -1.9), 0.0, 0.3); // what is left of its mast
    drawn = hull(drawn, p);
    sink(flick(drawn, p, vec2(8.0, -0.4), vec2(13.0, -2.0), 0.3, 0.4));
}
