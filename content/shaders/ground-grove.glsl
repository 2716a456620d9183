#include "ground"

// The floor of an old forest. A low vault has opened between the roots of a tree, and some of them go down through it.
float body(vec2 p) {
    Mark tree = markAt(p.x, 52.0);
    float x = tree.x - 22.0, vault = 1.0 + 0.016 * x * x + 0.3 * noise(vec2(p.x * 0.4, seed)) - p.y, roots = -9.0;
    for (float i = -1.0; i <= 1.0; i++) {
        float own = hash(vec2(i, tree.number)), bend = 2.0 * i + (0.7 * i + 0.3 * own) * p.y + 0.5 * sin(p.y * 1.1 + 9.0 * own);
        roots = max(roots, (1.2 - 0.13 * p.y) * (0.4 + 0.7 * own) + 0.8 * exp(-2.0 * max(p.y - 1.0, 0.0)) - abs(x - 3.0 - bend));
    }
    return max(0.8 * vault, 0.7 * roots);
}

void main() {
    begin(torn);
    finish(0.0);
}
