#include "ground"

// Flagstones of a street, no two alike, and the wall of rough stones that carries them.
float flagstones(vec2 p) {
    float clump = 0.7;
    float row = step(0.62, p.y) + step(1.36, p.y), top = row < 0.5 ? 0.0 : row < 1.5 ? 0.62 : 1.36; // the nearer, the larger
    vec2 lying = vec2(p.x + slant * p.y, p.y);
    Fold flag = foldAt(lying.x + row * 17.3, 2.5 + 0.5 * row);
    float tone = flag.own * flag.own * (0.25 + 0.75 * clump), press = noise(vec2(p.x * 0.6, row * 3.0));
    float wear = strokes(lying, vec2(0.6, 0.03), 0.0, 0.1 + 0.5 * tone);
    float joints = joint(border(flag) * 0.8, 0.3 + 0.6 * noise(vec2(p.y * 1.5, flag.own * 70.0)) * (0.5 + 0.5 * clump))
        + joint(p.y - top, step(0.5, row) * (0.25 + 0.6 * press));
    return 0.04 + 0.75 * tone * (0.4 + 0.6 * wet()) + 0.5 * wear + 1.1 * joints;
}

// A few great stones carry it. Ink ran down into the joints between them, and their layers are drawn one below the other.
float stones(vec2 p) {
    Mark stone = markAt(p.x, 19.0);
    float x = stone.x + 0.7 * (stone.other - 0.5) * p.y + 1.1 * (jagged(p.y * 0.6, stone.number) - 0.5);
    float press = 0.4 + 1.1 * noise(vec2(x * 0.4 + 0.8 * p.y, stone.number)), reach = 3.0 + 4.5 * stone.other;
    float ink = pulled(vec2(p.y, x), reach, 0.5 * (1.0 - 0.6 * p.y / reach) * press, 1.2);
    for (float i = 0.0; i < 3.0; i++) {
        float own = fract(stone.third * (3.0 + 4.0 * i)), from = 0.1 + 2.0 * own * i;
        float lies = 1.5 + 1.4 * stone.third + (0.7 + 0.5 * own) * i + 0.14 * (stone.own - 0.5) * x + 0.5 * (jagged(p.x * 0.2, stone.number) - 0.5);
        ink = max(ink, edged(vec2(x - from, p.y - lies), (10.0 - 2.0 * i) * (0.6 + 0.4 * own), (0.3 - 0.07 * i) * press, 1.1));
    }
    return ink;
}

void main() {
    begin(laid);
    if (top < behind + coping) floorInk = flagstones(vec2(uv.x, 1.5 * top));
    finish(stones(vec2(uv.x, depth)));
}
