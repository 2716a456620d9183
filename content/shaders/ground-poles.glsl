#include "ground"

// A bank of black earth that bamboo stands before: its poles are paper where they cross the earth, and black where they stand before paper.
const float stout = 0.62, part = 3.1;

// So far along the pole that is nearest a place is, and beside its middle.
vec2 onPole(vec2 p) {
    Mark grove = markAt(p.x, 53.0);
    vec2 nearest = vec2(farAway);
    for (int i = 0; i < 5; i++) {
        float own = hash(vec2(i, grove.number)), at = 6.0 + 2.1 * float(i * i) * (0.8 + 0.3 * own);
        float off = grove.x - at - (own - 0.5) * 0.5 * p.y;
        if (abs(off) < abs(nearest.y)) nearest = vec2(p.y + 7.0 * own, off);
    }
    return nearest;
}

float pole(vec2 p) {
    vec2 q = onPole(p);
    float node = abs(fract(q.x / part) - 0.5) * part;
    return min(stout + 0.12 * smoothstep(0.3, 0.0, node) - abs(q.y), node - 0.06);
}

float bank(vec2 p) {
    float x = markAt(p.x, 53.0).x, chips = 1.2 * jagged(p.y * 0.7, seed) + 0.3 * jagged(p.y * 2.6, seed);
    return max(0.4 + 0.4 * noise(vec2(p.x * 0.2, seed)) - p.y, 0.6 * min(x - 2.0 + chips + 0.8 * p.y, 26.0 + 1.5 * p.y + chips - x));
}

float body(vec2 p) {
    float earth = bank(p), stem = pole(p);
    return earth > 0.0 ? min(earth, -stem) : max(earth, stem);
}

void main() {
    begin(torn);
    frays = 0.0;
    finish(0.0);
}
