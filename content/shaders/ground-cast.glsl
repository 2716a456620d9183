#include "ground"

// Bronze, cast in one piece. A bell hangs from it that nobody has struck for long.
const float rim = 0.9, high = 2.75;

// So far this lies to the right of its middle, and below its shoulders.
vec2 onBell(vec2 p) { return vec2(markAt(p.x - 7.0, 61.0).x - 17.0, p.y - rim - 0.65); }

// Half of how wide it is there.
float girth(float y) {
    float part = clamp(y / high, 0.0, 1.0), shoulder = 1.0 - min(part / 0.3, 1.0);
    return 2.0 * sqrt(1.0 - shoulder * shoulder) + 0.5 * pow(part, 4.0);
}

float bell(vec2 q) {
    float ring = 0.17 - abs(length(q + vec2(0.0, 0.25)) - 0.5);
    return max(min(girth(q.y) - abs(q.x), min(q.y, high + 0.2 - 0.06 * q.x * q.x - q.y)), ring);
}

float body(vec2 p) { return max(rim + 0.15 * (noise(vec2(p.x * 0.25, seed)) - 0.5) - p.y, bell(onBell(p))); }

void main() {
    begin(laid);
    dim = 1.0;
    vec2 q = onBell(below);
    float bands = 0.0, across = q.x / max(girth(q.y), 0.1), round = q.y + 0.06 * q.x * q.x;
    if (q.y > 0.0 && abs(across) < 1.0) {
        follows = 0.0;
        grain = vec2(2.0 * q.y, 2.0 * across); // the brush came down its side
        soaks = 0.35 - 0.9 * across;
        bands = max(joint(abs(round - 0.36 * high), 0.75), max(joint(abs(round - 0.8 * high), 0.85), joint(abs(round - 0.87 * high), 0.5)));
    }
    else if (depth > rim) soaks = 0.9;
    finish(bands);
}
