#include "ground"

// Earth that people live on. Where it has fallen away, one root of a tree that stood here before them hangs out of it.
float body(vec2 p) {
    float x = markAt(p.x, 54.0).x - 14.0, part = clamp(x / 17.0, 0.0, 1.0);
    float fallen = max(hollow(vec2(x, p.y), 0.8, 0.8), hollow(vec2(20.0 - x, p.y), 0.25, 0.7));
    float root = (1.2 - 1.1 * part) * (0.7 + 0.4 * noise(vec2(x * 0.5, seed))) - abs(p.y - 0.6 - 5.0 * part * part + 0.3 * sin(x * 0.9));
    return max(fallen, x > 0.0 ? 0.8 * root : -1.0);
}

void main() {
    begin(torn);
    frays = step(19.0, abs(markAt(below.x, 54.0).x - 14.0));
    finish(0.0);
}
