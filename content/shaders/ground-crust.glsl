#include "ground"

// Black crust over fire: columns as the side of a broad brush leaves them, each broken off at a height of its own, and the glow between them.
void main() {
    begin(torn);
    Fold column = foldAt(uv.x + 0.5 * jagged(depth * 0.5, floor(uv.x / 9.0)), 3.4);
    float part = depth / (2.2 + 4.5 * column.own), load = 1.5 - 0.7 * part * part - 0.5 * column.left / (column.left + column.right);
    float gap = smoothstep(0.2, 1.2, depth) * (0.1 + 0.25 * part * noise(vec2(depth, column.own * 50.0)));
    glow = smoothstep(0.3, 3.5, depth) * (1.0 - 0.6 * smoothstep(3.0, 9.0, depth));
    spared = 1.0;
    finish(sharp(border(column) - gap) * hairs(vec2(depth, column.left + 30.0 * column.own), load));
}
