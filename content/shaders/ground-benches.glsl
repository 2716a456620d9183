#include "ground"

// A quarry takes its stone from the top: what it left is black, and goes down to the left in benches. One block was cut and never fetched.
const float every = 66.0;

// Paper, as far as the stone was taken.
float taken(vec2 p) {
    float x = markAt(p.x, every).x + 0.25 * jagged(p.y * 1.3, seed), y = p.y + 0.12 * jagged(p.x * 0.9, seed);
    return min(max(max(min(31.0 - x, 1.2 - y), min(24.0 - x, 2.9 - y)), min(11.0 - x, 9.0 - y)), x - 1.0 - 0.2 * p.y);
}

float body(vec2 p) { return max(0.35 + 0.15 * jagged(p.x * 0.5, seed) - p.y, -taken(p)); }

// It is seen aslant, as slabs are: its front, its top in the light, and a side that is turned from it.
float block(vec2 p) {
    const vec2 size = vec2(3.6, 1.15), away = 0.5 * vec2(slant, 1.0); // from its front to its back
    vec2 q = vec2(markAt(p.x, every).x - 16.5, 2.75 - p.y);
    q.y += 0.04 * q.x;
    vec2 onTop = vec2(q.x - (q.y - size.y) * slant, q.y - size.y), onSide = vec2(q.x - size.x, q.y - (q.x - size.x) / slant);
    float front = min(min(q.x, size.x - q.x), min(q.y, size.y - q.y));
    float top = min(min(onTop.x, size.x - onTop.x), min(onTop.y, away.y - onTop.y));
    float side = min(min(onSide.x, away.x - onSide.x), min(onSide.y, size.y - onSide.y));
    float tone = front > 0.0 ? 0.4 * hairs(q, 1.2 - 0.3 * q.x) : side > 0.0 ? 1.5 : 0.0;
    return max(tone, 1.9 * drawnLine(max(front, max(top, side)), 0.07));
}

void main() {
    begin(laid);
    float worked = 4.0 - abs(markAt(below.x, every).x - 43.0 - 1.5 * jagged(depth * 1.1, seed)); // here with chisels
    grain = vec2(1.5 * depth, 1.6 * (below.x + 0.25 * depth));
    dry = 0.6 * smoothstep(0.0, 2.0, worked);
    finish(block(below));
}
