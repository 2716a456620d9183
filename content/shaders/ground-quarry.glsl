#include "ground"

// The stone of a quarry, black and without a gap. Wedges were driven into it in a row, and it splits along them.
const vec2 from = vec2(7.0, 2.0), way = vec2(31.0, 1.6); // of the split
const float apart = 4.4; // the wedges

float split(vec2 p) {
    float along = clamp((p.x - from.x) / way.x, 0.0, 1.0);
    float away = p.y - from.y - way.y * along - 0.8 * (jagged(p.x * 0.33, seed) - 0.5) - 0.2 * jagged(p.x * 1.3, seed);
    float broad = 0.42 * smoothstep(0.0, 0.3, along) * smoothstep(1.0, 0.8, along) * (0.4 + jagged(p.x * 0.45, seed + 5.0));
    return step(0.04, broad) * pulled(broad - abs(away), 1.15, vec2(p.x, 2.0 * away));
}

// Two pulls of the brush: its head, battered by the hammer, and what is driven in. p: beside it, and below its head.
float wedge(vec2 p, float own) {
    p = rotated(p, 0.3 * (own - 0.5));
    float head = min(0.2 - 0.1 * p.x * p.x - abs(p.y), 0.68 - abs(p.x)), shaft = min(0.42 - 0.15 * p.y - abs(p.x), p.y - 0.3);
    return max(pulled(head, 1.2 - 0.5 * p.x, vec2(p.x, 2.0 * p.y + own)), pulled(shaft, 1.3 - 0.3 * p.y, vec2(p.y, 1.7 * p.x + 5.0 * own)));
}

void main() {
    begin(laid);
    vec2 p = vec2(markAt(below.x, 52.0).x, below.y);
    float number = floor(p.x / apart), own = hash(vec2(number, seed)), x = (number + 0.4 + 0.2 * own) * apart, along = (x - from.x) / way.x;
    float driven = along < 0.05 || along > 0.97 ? 0.0 : wedge(p - vec2(x, from.y + way.y * along - 1.3 + 0.6 * own), own);
    finish(farAway, max(split(p), driven));
}
