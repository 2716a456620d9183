#include "ground"

// A tree so thick that a house stands in it: the strokes below the edge are its years. Where it dried it has split.
void main() {
    begin(torn);
    vec2 p = vec2(uv.x, depth + 0.9 * noise(vec2(uv.x * 0.07, seed)) + 0.15 * noise(vec2(uv.x * 0.4, 3.0)));
    Mark split = markAt(p.x, 29.0);
    float along = (split.x - 2.0) / (9.0 + 5.0 * split.other), wide = 0.9 * max(along * (1.0 - along), 0.0) * (0.8 + 0.5 * noise(vec2(p.x, seed)));
    float off = p.y - 2.9 - split.third;
    finish(max(layers(p - vec2(0.0, 1.5), 0.8, 0.3), hairs(p, 1.6) * sharp(wide - abs(off) - pixel)));
}
