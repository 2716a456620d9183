#include "ground"

// A court lies on a black wall. Steps lead up to it, and between them a ramp for whoever is carried.

// Half of how far they reach from side to side there.
float reach(float y) { return 6.2 + 1.15 * y; }

// So far from their middle, as a part of that.
float acrossSteps(vec2 p) { return (markAt(p.x, 57.0).x - 15.0 + 0.3 * p.y) / reach(p.y); }

float body(vec2 p) { return max(0.2 - p.y, 0.7 * (abs(acrossSteps(p)) - 1.0) * reach(p.y)); }

// Beside them the joints of the wall still show, here and there.
float joints(vec2 p) {
    const float high = 1.55;
    float row = floor((p.y + 0.4) / high), away = abs(acrossSteps(p)), press = noise(vec2(p.x * 0.35, row + seed)) - 0.35 * (away - 1.0);
    Fold block = foldAt(p.x + 37.0 * row, 7.0);
    float lying = abs(fract((p.y + 0.4) / high + 0.5) - 0.5) * high;
    return max(joint(lying, 0.75 * press + 0.12), joint(border(block), 0.6 * press + 0.2)) * step(1.05, away);
}

void main() {
    begin(laid);
    float side = acrossSteps(below), across = abs(side), far = 1.9 * sqrt(max(depth, 0.0) + 0.3), down = fract(far) - 0.5; // the nearer, the higher
    float front = 0.55 * hairs(vec2(below.x, depth), 1.3 - 0.9 * noise(vec2(side * 3.0, floor(far)))) * sharp(down);
    float steps = max(front, 1.9 * drawnLine(down * far / 1.8, 0.02 + 0.015 * far));
    float edges = max(drawnLine((across - 0.27) * 8.0, 0.07), drawnLine((across - 0.9) * 8.0, 0.05));
    finish(across > 1.0 ? -0.85 * joints(below) : max(across > 0.27 && across < 0.9 ? steps : 0.0, 1.9 * edges));
}
