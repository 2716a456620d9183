#include "ground"

// The floor of an old forest. A low vault has opened below a tree, and some of its roots go down through it.
float body(vec2 p) {
    Mark tree = markAt(p.x, 52.0);
    float x = tree.x - 22.0, vault = 1.0 + 0.018 * x * x + 0.3 * noise(vec2(p.x * 0.4, seed)) - p.y, roots = -9.0;
    for (float i = -1.0; i <= 1.0; i++) {
        float own = hash(vec2(i, tree.number)), bend = 2.2 * i + (0.9 * i + 0.3 * own) * p.y + 0.5 * sin(p.y * 1.1 + 9.0 * own);
        float thick = (1.1 - 0.13 * p.y) * (0.35 + 0.6 * own) + 0.8 * exp(-2.0 * max(p.y - 1.0, 0.0)) + 0.15 * noise(vec2(p.y * 2.0, own * 50.0));
        roots = max(roots, thick - abs(x - 3.0 - bend));
    }
    return max(0.8 * vault, 0.7 * roots);
}

void main() {
    begin(torn);
    float x = markAt(below.x, 52.0).x - 22.0;
    grain.y -= 0.3 * below.x; // down along the vault
    dry = 0.9 * smoothstep(6.0, 10.0, x) * smoothstep(17.0, 12.0, x);
    frays = smoothstep(7.0, 10.0, abs(x - 3.0));
    finish(body(below), 0.0);
}
