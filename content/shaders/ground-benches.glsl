#include "ground"

// A quarry takes its stone from the top: what it left is black, and goes down to the left in benches. One block was cut and never fetched.
const float every = 66.0;

// Paper, as far as the stone was taken.
float taken(vec2 p) {
    float x = markAt(p.x, every).x + 0.25 * jagged(p.y * 1.3, seed), y = p.y + 0.12 * jagged(p.x * 0.9, seed);
    return min(max(max(min(24.0 - x, 1.2 - y), min(18.5 - x, 2.9 - y)), min(8.0 - x, 9.0 - y)), x - 1.0 - 0.2 * p.y);
}

float body(vec2 p) { return max(0.35 + 0.15 * jagged(p.x * 0.5, seed) - p.y, -taken(p)); }

// It is seen aslant, as slabs are: its front, and what light falls on.
float block(vec2 p) {
    vec2 q = vec2(markAt(p.x, every).x - 12.2, 2.85 - p.y);
    q.y += 0.03 * q.x;
    const float high = 1.15, wide = 3.4, back = 0.55;
    float aside = clamp(q.y - high, 0.0, back) * slant, border = min(min(q.x - aside, wide + aside - q.x), high + back - q.y);
    float edges = max(drawnLine(border, 0.11), drawnLine(q.y - high, 0.07) * sharp(border));
    return border < -0.1 || q.y < -0.2 ? 0.0 : max(1.9 * edges, q.y < high ? 0.45 * hairs(vec2(q.x, q.y), 1.1 - 0.25 * q.x) * sharp(border) : 0.0);
}

// Marks of chisels, where the last of them worked: long strokes side by side, and below them others.
float chiselled(vec2 p) {
    const float high = 2.3;
    float x = markAt(p.x, every).x - 37.0, row = floor(p.y / high), down = p.y - row * high;
    Fold stroke = foldAt(x + 0.15 * p.y + 41.0 * row, 0.55);
    float from = 0.5 * stroke.own, to = 1.2 + 1.0 * fract(stroke.own * 7.0), part = (down - from) / (to - from);
    float clear = min(5.5 - 2.5 * row - abs(x - 2.0 * row), min(part, 1.0 - part));
    return clear > 0.0 ? drawnLine(stroke.left - 0.15, 0.2 * part * (1.0 - part)) : 0.0; // pressed in the middle
}

void main() {
    begin(laid);
    finish(max(block(below), 0.0) - 0.9 * chiselled(below));
}
