#include "ground"

// Flagstones of a street, no two alike, and the wall of rough stones that carries them.
float flagstones(vec2 p, float clump) {
    float row = step(0.62, p.y) + step(1.36, p.y), top = row < 0.5 ? 0.0 : row < 1.5 ? 0.62 : 1.36; // the nearer, the larger
    vec2 lying = vec2(p.x + slant * p.y, p.y);
    Fold flag = foldAt(lying.x + row * 17.3, 2.5 + 0.5 * row);
    float tone = flag.own * flag.own * (0.25 + 0.75 * clump), press = noise(vec2(p.x * 0.6, row * 3.0));
    float wear = strokes(lying, vec2(0.6, 0.03), 0.0, 0.1 + 0.5 * tone);
    float joints = joint(border(flag) * 0.8, 0.3 + 0.6 * noise(vec2(p.y * 1.5, flag.own * 70.0)) * (0.5 + 0.5 * clump))
        + joint(p.y - top, step(0.5, row) * (0.25 + 0.6 * press));
    return 0.04 + 0.75 * tone * (0.4 + 0.6 * wet()) + 0.5 * wear + 1.1 * joints;
}

// A dry wall of a few large stones as they were found. Some are lost in one wash, and the brush didn't follow every joint.
float fieldstones(vec2 p) {
    p += vec2(2.2, 0.35) * vec2(noise(p * vec2(0.25, 0.7) + seed), noise(p * vec2(0.5, 0.6)));
    Stone stone = stoneAt(p / vec2(6.2, 1.75));
    float shaded = 1.75 * (stone.from.y + 0.3 * stone.from.x - 0.22 - 0.2 * stone.own);
    float press = noise(p * vec2(0.35, 0.8) + seed);
    float drawn = piece(washes(0.6 * stone.own, 0.6 * stone.own + 0.35, shaded), 1.7 * stone.inside);
    return 0.1 + drawn + 1.1 * joint(2.6 * stone.inside, 0.25 + 0.75 * press);
}

void main() {
    begin(laid);
    float clump = clumps(11.0);
    if (top < behind + coping) floorInk = flagstones(vec2(uv.x, 1.5 * top), clump);
    finish(fieldstones(byHand(vec2(uv.x, depth))));
}
