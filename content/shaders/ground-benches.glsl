#include "ground"

// Benches of a quarry, each cut a little further in than the one above it: a pale top, a shadow below the edge, and the marks of wedges.
const float bench = 2.5, apart = 0.7;

// They were driven in side by side, here and there.
float wedges(float x, float under, float row) {
    float number = floor(x / apart), beside = abs(fract(x / apart) - 0.5) * apart, deep = 0.45 + 0.35 * hash(vec2(number, row));
    float there = step(0.22, hash(vec2(number, row + 9.0))) * step(0.35, noise(vec2(x * 0.13, row * 7.0)));
    return there * smoothstep(0.1, 0.05, beside + 0.05 * under / deep) * smoothstep(deep, deep * 0.8, under);
}

float benches() {
    vec2 p = byHand(place);
    float down = level - p.y, row = floor(down / bench), fromTop = down - row * bench, top = row < 0.5 ? 0.0 : 0.5;
    Fold block = foldAt(p.x + row * 23.7, 7.5);
    float fibre = noise(vec2(place.x * 9.0, place.y * 0.6)), clump = 0.25 + 0.75 * smoothstep(0.3, 0.65, noise(vec2(place.x * 0.09, row + 3.0)));
    float missing = step(0.7, block.own) * step(0.5, row);
    if (fromTop < top) return 0.03 + 1.4 * joint(fromTop, 0.5 + 0.5 * clump) + 0.2 * missing * fibre;
    float under = fromTop - top;
    float shadow = 0.7 * exp(-under * 1.7) * (0.4 + fibre) * clump + 1.3 * joint(under, 0.35 + 0.6 * noise(vec2(place.x * 0.5, row)));
    float chisel = 0.9 * strokes(place, vec2(0.42, 0.04), 0.95, 0.06 + 0.55 * clump * block.own);
    float seam = 1.6 * joint(border(block), 0.3 + 0.6 * noise(vec2(place.y * 0.8, block.own * 50.0)));
    return 0.06 + shadow + 1.9 * wedges(p.x, under, row) + chisel + seam + missing * (1.0 + 0.9 * fibre) * smoothstep(0.0, 0.2, border(block));
}

void main() {
    begin(laid);
    washed = 0.7;
    finish(benches(), 0.0);
}
