#include "ground"

// The floor of an old forest, and the roots of one tree that was as old: they spread as they go down.
float body(vec2 p) {
    Mark tree = markAt(p.x, 49.0);
    float inside = broken(p), x = tree.x - 19.0;
    for (float i = -2.0; i <= 2.0; i++) {
        float own = hash(vec2(i, tree.number)), bend = 1.3 * i + (0.5 + 0.2 * own) * i * p.y + 0.5 * sin(p.y * 1.3 + 9.0 * own);
        inside = max(inside, (1.3 - 0.17 * p.y) * (0.6 + 0.6 * own) - abs(x - bend) / (1.0 + 0.3 * abs(i)));
    }
    return inside;
}

void main() {
    begin(torn);
    follows = farAway;
    finish(0.0);
}
