#include "ground"

// A tree so thick that a house stands in it: the strokes below the edge are its years. They flow round the knots where branches were.
void main() {
    begin(torn);
    vec2 p = vec2(uv.x, depth + 0.9 * noise(vec2(uv.x * 0.07, seed)) + 0.15 * noise(vec2(uv.x * 0.4, 3.0)));
    Mark knot = markAt(p.x, 39.0);
    vec2 q = vec2(0.42 * (knot.x - 12.0), p.y - 3.6 - 0.6 * knot.third);
    float size = 1.1 + 0.4 * knot.other, away = length(q) / size;
    float ring = abs(fract(3.0 * away + 0.2 * noise(p * 1.5)) - 0.5) * size / 3.0;
    float eye = sharp(away < 0.3 ? 1.0 : 0.09 * size - ring) * hairs(p + 9.0, 1.5 - 0.6 * away);
    p.y -= q.y * min(1.0 / (away * away), 1.0);
    finish(away < 1.0 ? eye : layers(p - vec2(0.0, 1.5), 0.8, 0.3));
}
