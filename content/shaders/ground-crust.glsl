#include "ground"

// Black crust over fire. It has split, and what is below shines through.

// How far within a split that runs so far to either side, and so deep.
float split(vec2 p, float reach, float steep, float opens, float own) {
    float bends = 1.6 * jagged(0.55 * p.x, own) + 0.5 * jagged(1.7 * p.x, own) - 1.0, part = abs(p.x) / reach;
    return opens * (1.0 - part) * (0.5 + jagged(0.8 * p.x, own + 3.0)) - 0.6 * abs(p.y - steep * p.x - bends);
}

void main() {
    begin(torn);
    Mark found = markAt(below.x, 42.0);
    vec2 p = vec2(found.x - 16.0, depth - 2.4);
    float open = max(split(p, 17.0, 0.02, 0.5, found.own),
        max(split(p - vec2(5.0, 1.0), 6.0, 0.5, 0.3, found.other), split(p + vec2(5.5, -0.8), 7.0, -0.4, 0.3, found.third)));
    warm = sharp(open);
    finish(farAway, warm * (0.75 + 0.5 * smoothstep(0.0, 0.5, open))); // the hotter, the paler
}
