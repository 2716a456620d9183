#include "ground"

// Black stone, and what it was laid on: a giant's ribs.
float body(vec2 p) {
    const float every = 3.4, count = 5.0;
    Mark giant = markAt(p.x, 31.0);
    float x = giant.x - 4.0 + 0.17 * p.y * p.y - 1.3 * p.y, number = clamp(floor(x / every), 0.0, count - 1.0);
    float part = p.y / (7.5 - 5.0 * abs(number + 0.5 - 0.5 * count) / count); // the middle ones are the longest
    float rib = 0.62 * (1.0 - part * part) * (0.8 + 0.4 * hash(vec2(number, giant.number))) - abs(x - (number + 0.5) * every);
    return max(0.8 + 0.3 * noise(vec2(p.x * 0.3, seed)) - p.y, 0.8 * rib);
}

void main() {
    begin(laid);
    floorInk = 0.35 + 1.2 * floorInk;
    finish(0.0);
}
