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
