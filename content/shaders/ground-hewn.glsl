#include "ground"

// A court lies on a black wall, and steps lead up to it, which are left as paper.

// Half of how far they reach from side to side there: no two flights are alike.
float reach(vec2 p) { return 4.6 + 2.4 * markAt(p.x, 57.0).other + 1.15 * p.y; }

// So far from their middle, as a part of that.
float acrossSteps(vec2 p) { return (markAt(p.x, 57.0).x - 15.0 + 0.3 * p.y) / reach(p); }

float body(vec2 p) { return max(0.2 - p.y, 0.7 * (abs(acrossSteps(p)) - 1.0) * reach(p)); }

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
    float side = acrossSteps(below), across = abs(side), far = 2.7 * sqrt(max(depth, 0.0) + 0.3), down = fract(far) - 0.5; // the nearer, the higher
    float press = noise(vec2(side * 4.0, floor(far) + seed));
    float shade = 0.45 * hairs(vec2(below.x, depth), 1.6 - 1.2 * press - 1.2 * down) * sharp(down);
    float steps = max(shade, 1.9 * drawnLine(down * far / 3.6, (0.02 + 0.007 * far) * (0.5 + press)));
    finish(across > 1.0 ? -0.85 * joints(below) : max(steps * step(across, 0.88), 1.9 * drawnLine((across - 0.88) * 8.0, 0.07)));
}
