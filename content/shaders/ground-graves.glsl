#include "ground"

// A cliff over the graves of giants. Here and there the sword of one was driven through it.
vec2 onBlade(vec2 p) { return rotated(vec2(markAt(p.x, 45.0).x - 32.7, p.y), 0.2); }

float blade(vec2 q) { return min(0.68, 0.36 * (5.9 - q.y)) - abs(q.x); }

float body(vec2 p) { return max(broken(p), blade(onBlade(p))); }

void main() {
    begin(torn);
    float edges = cuts();
    vec2 q = onBlade(below);
    if (solid(broken(below), 0.0) < 0.0) { // one side of it is dark, from its ridge on
        grain = vec2(q.y, q.x);
        soaks = (q.x < 0.0 ? 0.6 : -0.2) - 0.1 * q.y;
        edges = max(joint(abs(q.x), 0.85), joint(blade(q), 0.7));
    }
    finish(edges);
}
