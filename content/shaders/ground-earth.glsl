#include "ground"

// Earth that people live on: it has broken off below, and one root of a tree that stood here before them hangs out of it.
float body(vec2 p) {
    Mark root = markAt(p.x, 47.0);
    float part = clamp(root.x / 22.0, 0.0, 1.0), wide = smoothstep(0.0, 0.15, part) * (1.0 - part) * (0.6 + 0.4 * noise(vec2(root.x * 0.6, 3.0)));
    return max(broken(p), wide - abs(p.y - 0.1 - 4.8 * (1.0 - exp(-3.0 * part)) - 0.3 * sin(root.x * 0.7)));
}

void main() {
    begin(torn);
    if (solid(broken(below), 0.0) < 0.0) { // along the root
        follows = farAway;
        soaks = 0.7;
    }
    finish(0.0);
}
