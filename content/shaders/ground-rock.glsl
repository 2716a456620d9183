#include "ground"

// Rock of a gorge. From the floor down a cleft parts it, which turns as it broke and grows broader.
float turns(float y) { return 0.5 * y + 4.0 * jagged(y * 0.45, seed) + 0.6 * jagged(y * 2.1, seed); }

float fromCleft(vec2 p) { return markAt(p.x, 54.0).x - 18.0 - turns(p.y); }

float body(vec2 p) {
    float open = 0.3 + 0.75 * p.y + 1.2 * jagged(p.y * 0.6, seed) - abs(fromCleft(p));
    return max(0.5 + 0.4 * jagged(p.x * 0.4, seed) - p.y, -0.7 * open);
}

void main() {
    begin(torn);
    float x = fromCleft(below);
    grain = vec2(depth, 0.7 * (below.x - 0.6 * depth - 1.5 * jagged(depth * 0.45, seed))); // the brush came down its lit side
    dry = 0.9 * smoothstep(2.0, 5.0, x) * smoothstep(17.0, 8.0, x);
    frays = 0.0;
    finish(body(below), 0.0);
}
