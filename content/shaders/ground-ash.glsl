#include "ground"

// A road that has burnt to ash. Here and there it split, and still glows there.
float fromSplit(vec2 p) { return abs(markAt(p.x, 33.0).x - 12.0 - 0.9 * jagged(p.y * 0.9, seed)); }

float body(vec2 p) {
    float hangs = 1.2 + 0.9 * noise(vec2(p.x * 0.15, seed)) + 0.4 * jagged(p.x * 0.8, seed) + 0.15 * jagged(p.x * 2.6, seed);
    return min(max(hangs - p.y, cliff(p)), fromSplit(p) - 0.07 * p.y);
}

void main() {
    begin(torn);
    burns = 0.75 * step(fromSplit(below), 0.8);
    float edges = cuts();
    soaks = 0.3 + 0.4 * soaks;
    finish(edges);
}
