#include "ground"

// Flagstones of a street, no two alike. A dry brush went over some of them.
float flagstones(vec2 p) {
    float row = step(0.85, p.y), press = noise(vec2(p.x * 0.5, row * 3.0)); // the nearer, the larger
    vec2 lying = vec2(p.x + slant * p.y, p.y);
    Fold flag = foldAt(lying.x + row * 17.3, 3.1 + 1.0 * row);
    float brushed = 0.24 * hairs(vec2(lying.x, 0.6 * p.y + 9.0 * flag.own), 0.9 * flag.own * flag.own + 0.35 * press);
    float across = joint(0.8 * border(flag), 0.25 + 0.6 * noise(vec2(p.y * 1.5, flag.own * 70.0)));
    return 0.05 + brushed + across + joint(abs(p.y - 0.85), 0.2 + 0.65 * press);
}

// The water of the town runs off below it, through arches of a few large stones: one round stroke each, black under its crown.
float drain(vec2 p) {
    const float radius = 4.6, ring = 1.05;
    Mark arch = markAt(p.x, 47.0);
    vec2 q = vec2(arch.x - 9.0, p.y - radius - ring - 0.6 - 0.5 * arch.third);
    float away = length(q) + 0.25 * (noise(q * 0.6 + arch.number) - 0.5), around = radius * atan(q.x, -q.y), inside = radius - away;
    if (inside < -1.2 * ring) return 0.0;
    spared = sharp(inside + ring);
    float black = 1.6 * hairs(vec2(around + 20.0, inside), 1.9 - 0.2 * inside * inside - 0.07 * abs(around + 3.0));
    float press = 0.5 + 0.6 * noise(vec2(around * 0.4, arch.number));
    float stone = 0.05 + joint(border(foldAt(around + 50.0 * arch.number, 2.3)), press + 0.2);
    return mix(max(stone * spared, joint(abs(ring + inside), press)), black, sharp(inside));
}

void main() {
    begin(laid);
    if (top < behind + coping) floorInk = flagstones(vec2(uv.x, 1.5 * top));
    finish(drain(vec2(uv.x, depth)));
}
