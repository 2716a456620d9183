#include "ground"

// Black stone, and what it was laid on: a giant's ribs hang down out of the dark, one stroke each.
float ribs(vec2 p) {
    const float every = 3.0, count = 5.0;
    Mark giant = markAt(p.x, 43.0);
    float x = giant.x - 6.0 + (giant.own < 0.5 ? 1.0 : -1.0) * (0.11 * p.y * p.y - 0.9 * p.y); // all of them bend to one side
    float number = floor(x / every), own = hash(vec2(number, giant.number)), middle = abs(number + 0.5 - 0.5 * count) / count;
    float reach = (8.0 - 6.0 * middle) * (own < 0.2 ? 0.45 : 0.9 + 0.2 * own), wide = 1.15 * (1.0 - 0.5 * p.y / reach) * (0.7 + 0.4 * own);
    return number < 0.0 || number >= count ? 0.0 : pulled(vec2(p.y + 2.0, x - number * every - 0.4 * own), reach + 2.0, wide, 1.5);
}

void main() {
    begin(laid);
    floorInk = 0.35 + 1.2 * floorInk;
    finish(ribs(vec2(uv.x, depth)));
}
