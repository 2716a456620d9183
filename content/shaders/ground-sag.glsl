#include "sunken"

// What fell in an arena before anybody counted: the skull of an ox, whose horns are as wide as the fight.
const float every = 56.0;

float skull(vec2 p) { // p.x: to either side of its middle
    float drawn = flick(0.0, p, vec2(1.2, 2.7), vec2(18.0, 1.3), 1.9, 1.3), brow = p.y - 3.1; // horn
    float wide = 2.4 + 0.9 * exp(-2.0 * brow * brow) - 0.15 * p.y, down = p.y - 1.5 - 0.12 * p.x * p.x;
    drawn = over(drawn, min(wide - p.x, down), max(1.1 - 0.6 * down, 0.0), 1.5, vec2(p.x, p.y));
    return drawn * (1.0 - sharp(0.7 - length(rotated(p - vec2(1.9, 3.4), 0.4) * vec2(0.7, 1.2)))); // the hollow of an eye
}

void main() {
    begin(torn);
    float x = below.x - uv.x + abs(tint.x) - 48.0; // in an arena it lies in the middle
    sink(skull(vec2(abs((fract(x / every + 0.5) - 0.5) * every), depth + 0.2)));
}
