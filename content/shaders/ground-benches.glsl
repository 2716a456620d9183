#include "ground"

// Benches of a quarry, each cut a little further in than the one above it: a pale top, a shadow below the edge, and the marks of wedges.
const float bench = 2.5, apart = 0.8;

// They were driven in side by side, here and there.
float wedges(float x) {
    float number = floor(x / apart), beside = abs(fract(x / apart) - 0.5) * apart, deep = 0.3 + 0.3 * hash(vec2(number, seed)), under = depth - 0.3;
    float there = step(0.22, hash(vec2(number, 9.0))) * step(0.68, noise(vec2(number * 0.17, seed)));
    return there * smoothstep(0.1, 0.05, beside + 0.05 * under / deep) * smoothstep(deep, deep * 0.8, under);
}

float benches() {
    vec2 p = byHand(place);
    float down = level - p.y, row = floor(down / bench), fromTop = down - row * bench, top = row < 0.5 ? 0.0 : 0.6;
    Fold block = foldAt(p.x + row * 23.7, 7.5);
    float press = noise(vec2(place.x * 0.3, row));
    if (fromTop < top) return 0.6 * wash(0.1) + 1.4 * joint(fromTop, 0.4 + 0.5 * press);
    float under = fromTop - top, chisel = strokes(place, vec2(0.42, 0.04), 0.95, 0.5 * block.own * block.own * pressed);
    float seam = joint(border(block), 0.4 + 0.5 * noise(vec2(place.y * 0.8, block.own * 50.0)));
    return wash(0.3 + 0.5 * block.own) + 1.6 * wedges(p.x) + 0.25 * chisel + 1.6 * seam + 1.3 * joint(under, 0.3 + 0.6 * press);
}

void main() {
    begin(laid);
    finish(benches());
}
