#include "ground"

// A cliff over the graves of giants. Here and there the hilt of a sword stands in the mist below it, as tall as a house.
vec2 fromHilt(vec2 p) {
    Mark found = markAt(p.x, 45.0);
    return rotated(vec2(found.x - 18.0, p.y - 1.6), 0.3 * (found.third - 0.5));
}

float hilt(vec2 q) {
    float off = abs(q.x), ring = 0.15 - abs(length(q) - 0.42), grip = min(0.33 + 0.05 * sin(q.y * 12.0) - off, min(q.y - 0.4, 2.5 - q.y));
    float guard = min(1.7 - off, 0.3 - abs(q.y - 2.3 - 0.13 * off * off)), blade = min(0.95 - off, q.y - 2.3);
    return max(max(ring, grip), max(guard, blade));
}

float body(vec2 p) {
    vec2 q = fromHilt(p);
    return max(min(broken(p), 0.6 + 0.05 * q.x * q.x - p.y), hilt(q));
}

void main() {
    begin(torn);
    finish(cuts(below));
}
