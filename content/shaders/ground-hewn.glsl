#include "ground"

// What a court stands on is seen here and there.
float wallAt(float x) { return noise(vec2(x * 0.07, seed + 3.0)); }

// Each block is one pull of a flat brush, and paper stays bare between them. The deeper they lie, the fewer were drawn.
float blocks(vec2 p) {
    const float course = 2.3, gap = 0.12;
    float y = p.y - 0.2 + 0.2 * noise(p * vec2(0.3, 0.9)), row = floor(y / course), down = y - row * course;
    Fold block = foldAt(p.x + 37.0 * row, 8.5);
    float own = fract(block.own * 7.0), wide = block.left + block.right, part = block.left / wide;
    if (row < 0.0 || wallAt(p.x + 0.5 * (block.right - block.left)) + 0.2 * own < 0.55 + 0.1 * row) return 0.0;
    float middle = 2.0 * down / course - 1.0, pressed = 0.35 * middle * middle + 0.25 * noise(vec2(down * 5.0, own * 50.0));
    float inside = min(min(block.left - pressed, block.right), min(down, course - down) - 0.08 * noise(p * vec2(0.8, 3.0))) - gap;
    return sharp(inside) * hairs(vec2(p.x, p.y + 9.0 * own), 1.65 - 0.3 * row - 0.7 * own * own - 1.2 * pow(part, 5.0 - 3.0 * own) - 0.15 * down);
}

void main() {
    begin(laid);
    spared = smoothstep(0.35, 0.5, wallAt(uv.x));
    finish(blocks(vec2(uv.x, depth)));
}
