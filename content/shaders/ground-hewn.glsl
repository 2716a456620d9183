#include "ground"

// A court lies on a wall of large blocks, and the wall on a pier that grows broader towards its foot.
const float high = 1.3;

float body(vec2 p) {
    Mark pier = markAt(p.x + 27.0, 29.0);
    float broad = 4.0 + 0.2 * p.y + 0.6 * max(floor(p.y / high) - 1.0, 0.0), chips = 0.16 * jagged(p.y * 2.9, pier.number);
    return max(high - 0.25 * noise(vec2(p.x * 0.3, seed)) - 0.08 * jagged(p.x * 1.5, seed) - p.y, broad - abs(pier.x - 11.0) - chips);
}

void main() {
    begin(laid);
    dim = 1.0;
    float row = floor(depth / high), press = noise(vec2(uv.x * 0.3, row + seed));
    Fold block = foldAt(uv.x + 37.0 * row + 0.15 * noise(vec2(depth * 5.0, row)), 7.5);
    follows = 0.0;
    grain.y += 9.0 * block.own; // each has a stroke of its own
    soaks = 0.5 + 0.25 * fract(block.own * 3.0) - 0.07 * block.left;
    finish(max(joint(border(block), 0.3 + 0.5 * block.own), joint(abs(depth - row * high), 1.3 * press - 0.2) * step(0.5, row)));
}
