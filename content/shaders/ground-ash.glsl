#include "ground"

// A road that has burnt: it fell apart along its cracks, and they still glow.
float body(vec2 p) {
    Fold lump = foldAt(p.x + 0.5 * jagged(p.y * 1.1, seed), 6.0);
    float gap = 0.09 * p.y * lump.own, hangs = 0.9 + 1.5 * lump.own + 0.4 * jagged(p.x * 0.8, seed) + 0.15 * jagged(p.x * 2.6, seed);
    return min(max(hangs - p.y, cliff(p)), border(lump) - gap);
}

void main() {
    begin(torn);
    burns = smoothstep(0.4, 0.6, noise(vec2(uv.x * 0.1, seed + 3.0)));
    finish(cuts(below));
}
