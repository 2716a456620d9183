#include "ground"

// Black crust over fire. It has split, and what is below shines through.

// How far within a split that begins so far below the floor. x: beside it; leans: to one side as it goes down.
float split(float x, float y, float begins, float leans, float opens, float own) {
    float down = max(y - begins, 0.0), bends = 1.5 * jagged(y * 0.7, own) + 0.4 * jagged(y * 2.3, own);
    return min(2.0 * (y - begins), 0.04 + opens * down * (0.7 + 0.6 * jagged(y * 0.9, own + 3.0)) - abs(x - leans * down - bends));
}

float splits(vec2 p) {
    Mark found = markAt(p.x, 40.0);
    float x = found.x - 13.0;
    return max(split(x, p.y, 0.25, 0.4, 0.85, found.own),
        max(split(x + 7.5, p.y, 0.9, 0.9, 0.22, found.other), split(x - 10.0, p.y, 0.5, -0.5, 0.3, found.third)));
}

void main() {
    begin(torn);
    float open = splits(below);
    warm = sharp(open) * smoothstep(2.2, 0.4, open); // the hotter, the paler
    frays = 0.0;
    finish(-0.7 * open, 0.0);
}
