#include "ground"

// Earth that people live on: it has broken off below, and one root of a tree that stood here before them hangs out of it.
const float reach = 22.0;

// So far along the root a place is, and below its middle.
vec2 onRoot(vec2 p) {
    float x = markAt(p.x, 47.0).x;
    return vec2(x, p.y - 0.1 - 4.8 * (1.0 - exp(-3.0 * clamp(x / reach, 0.0, 1.0))) + 0.3 * sin(x * 0.7));
}

float body(vec2 p) {
    vec2 root = onRoot(p);
    float part = clamp(root.x / reach, 0.0, 1.0), wide = smoothstep(0.0, 0.15, part) * (1.0 - part) * (0.6 + 0.4 * noise(vec2(root.x * 0.6, 3.0)));
    return max(broken(p), wide - abs(root.y));
}

void main() {
    begin(torn);
    if (solid(broken(below), 0.0) < 0.0) {
        follows = 0.0;
        grain = onRoot(below) * vec2(1.0, 1.7);
        soaks = 0.3 + 0.5 * grain.y; // light falls on its upper side
    }
    finish(0.0);
}
