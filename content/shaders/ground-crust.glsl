#include "ground"

// Black crust over fire, which has set in columns. Each has broken off at a height of its own.
const float wide = 2.3;

float body(vec2 p) {
    Fold column = foldAt(p.x, wide);
    float fromMiddle = markAt(p.x, 49.0).x - 18.0 + 0.5 * (column.right - column.left); // of the longest; the same all over a column
    float reach = 0.8 + 1.1 * column.own + 3.3 * smoothstep(11.0, 1.0, abs(fromMiddle));
    return reach - p.y + 0.25 * abs(column.left - column.right) / (column.left + column.right);
}

void main() {
    begin(torn);
    burns = 1.0;
    Fold column = foldAt(uv.x, wide);
    follows = 0.0;
    grain = below.yx;
    soaks = 0.3 + column.own - 0.4 * column.left;
    finish(joint(border(column), 0.9));
}
