#include "ground"

// Black crust over fire, which has set in columns like the pipes of an organ: side by side, each a little longer than the one before.
const float wide = 2.9;

// In the middle of a column, the same all over it: how far it is from the shortest, and how long.
float reach(vec2 p, Fold column) {
    float x = abs(markAt(p.x, 58.0).x + 0.5 * (column.right - column.left) - 15.0);
    return 0.8 + 0.5 * column.own + 0.018 * x * x;
}

float body(vec2 p) {
    Fold column = foldAt(p.x + 0.12 * jagged(1.3 * p.y, seed), wide);
    return reach(p, column) + 0.35 * (column.left - column.right) / (column.left + column.right) - p.y; // they broke off aslant
}

void main() {
    begin(torn);
    Fold column = foldAt(below.x + 0.12 * jagged(1.3 * depth, seed), wide);
    finish(-drawnLine(border(column), 0.07 * column.own) * sharp(depth - 0.3 - 2.0 * fract(column.own * 7.0)));
}
