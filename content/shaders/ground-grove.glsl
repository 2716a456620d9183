#include "ground"

// The floor of an old forest. Nobody could say which root belongs to which tree: they hang down out of the dark, thick ones and fine ones.
float roots(vec2 p, float every, float thick) {
    Mark root = markAt(p.x, every);
    float reach = (3.0 + 4.0 * root.other) * sqrt(thick), part = p.y / reach;
    float off = root.x - 0.3 * every - 1.4 * thick * sin(p.y * 0.9 + 9.0 * root.own) - 0.35 * (root.third - 0.5) * p.y;
    float wide = thick * (1.0 - 0.8 * part) * (0.5 + 0.8 * noise(vec2(p.y * 0.9, root.number)));
    return pulled(vec2(p.y, off + 0.5 * wide), reach, wide, 1.2);
}

void main() {
    begin(torn);
    vec2 p = vec2(uv.x, depth);
    finish(max(oldRoot(p), max(roots(p, 13.0, 0.9), max(roots(p, 5.3, 0.4), roots(p, 2.3, 0.15)))));
}
