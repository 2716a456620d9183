#include "ground"

// Benches of a quarry, each cut a little further in than the one above it, and the marks of the wedges that split the stone.
const float bench = 2.6, apart = 0.85;

// They were driven in side by side. p: from the first, and down.
float wedges(vec2 p, float count) {
    float number = floor(p.x / apart), beside = (fract(p.x / apart) - 0.5) * apart, deep = 0.55 + 0.5 * hash(vec2(number, seed));
    return p.x < 0.0 || number >= count ? 0.0 : pulled(vec2(p.y, beside + 0.12), deep, 0.24 * (1.1 - p.y / deep), 1.5);
}

float benches(vec2 p) {
    float down = p.y - 2.0, row = max(floor(down / bench), 0.0);
    Mark cut = markAt(p.x + 13.0 * row, 26.0);
    vec2 q = vec2(cut.x, down - row * bench + 0.1 * noise(vec2(p.x * 0.5, row)));
    float press = 0.6 + 0.8 * noise(vec2(p.x * 0.2, row)), side = pulled(vec2(q.y, cut.x), 0.8 * bench, 0.35 * press, 1.3);
    float top = edged(q, 15.0 + 5.0 * cut.other, (0.4 - 0.1 * row) * press, 1.2);
    return max(max(side, top), wedges(q - vec2(1.5 + 3.0 * cut.third, 0.3), 5.0 + 4.0 * cut.own));
}

void main() {
    begin(laid);
    finish(benches(vec2(uv.x, depth)));
}
