#include "ground"

// Flagstones of a street, no two alike, the gutter below their kerb, and trodden earth.
float flagstones(vec2 p, float clump) {
    float row = step(0.62, p.y) + step(1.36, p.y), top = row < 0.5 ? 0.0 : row < 1.5 ? 0.62 : 1.36; // the nearer, the larger
    vec2 lying = vec2(p.x + slant * p.y, p.y);
    Fold flag = foldAt(lying.x + row * 17.3, 2.5 + 0.5 * row);
    float tone = flag.own * flag.own * (0.25 + 0.75 * clump), press = noise(vec2(p.x * 0.6, row * 3.0));
    float wear = strokes(lying, vec2(0.6, 0.03), 0.0, 0.1 + 0.5 * tone);
    float joints = joint(border(flag) * 0.8, 0.3 + 0.6 * noise(vec2(p.y * 1.5, flag.own * 70.0)) * (0.5 + 0.5 * clump))
        + joint(p.y - top, step(0.5, row) * (0.25 + 0.6 * press));
    return 0.04 + 0.75 * tone * (0.4 + 0.6 * hairs()) + 0.5 * wear + 1.1 * joints;
}

float gutter(vec2 p) {
    float water = smoothstep(0.1, 0.02, abs(p.y - 0.4)) * smoothstep(0.45, 0.7, noise(vec2(uv.x * 0.4, 9.0)));
    return 1.1 + 1.2 * hairs() - 1.1 * water;
}

void main() {
    begin(laid);
    float clump = clumps(11.0);
    if (top < behind + coping) floorInk = flagstones(vec2(uv.x, 1.5 * top), clump);
    vec2 p = byHand(vec2(uv.x, depth));
    finish(p.y < 0.55 ? gutter(p) : 0.8 * exp(-2.5 * (p.y - 0.55)) * (0.3 + hairs()) + earth(depth), 0.0);
}
