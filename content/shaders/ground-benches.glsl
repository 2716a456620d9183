#include "ground"

// A quarry takes its stone from below, step by step, and splits it along rows of holes, of which halves are left.
float body(vec2 p) {
    const float wide = 6.0, high = 1.25;
    Mark cut = markAt(p.x, 49.0);
    float x = cut.x - 6.0 + 0.12 * noise(vec2(p.y * 2.5, cut.number)), bench = floor(x / wide), own = hash(vec2(bench, cut.number));
    float left = 0.85 + 0.4 * own + (bench < 0.0 || bench > 4.0 ? 0.0 : high * min(bench, 3.0));
    return left - 0.12 * noise(vec2(p.x * 0.5, seed)) - p.y;
}

float holes(vec2 p) {
    const float apart = 1.0;
    float number = floor(p.x / apart), own = hash(vec2(number, seed)), away = abs(p.x - (number + 0.3 + 0.4 * own) * apart), up = body(p);
    return up < 0.0 || up > 0.4 + 0.6 * own ? 0.0 : joint(away, (0.5 + 0.4 * own) * step(0.45, noise(vec2(number * 0.15, seed))));
}

void main() {
    begin(laid);
    finish(max(holes(below), cuts(below)));
}
