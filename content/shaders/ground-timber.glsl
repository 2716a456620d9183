#include "ground"

// A tree so thick that a house stands in it: the floor is one of its boughs.

// Half of how wide the trunk is there: it passes into the bough.
float spread(vec2 p) { return 4.5 + 11.0 * exp(-0.9 * p.y); }

float body(vec2 p) {
    Mark trunk = markAt(p.x, 53.0);
    float bough = 1.3 + 0.8 * noise(vec2(p.x * 0.09, seed)) + 0.12 * noise(vec2(p.x * 0.9, seed)) - p.y;
    float wide = spread(p) + 0.3 * noise(vec2(p.y * 1.1, trunk.number));
    return max(bough, 0.7 * (wide - abs(trunk.x - 22.0)));
}

void main() {
    begin(torn);
    float across = (markAt(below.x, 53.0).x - 22.0) / spread(below);
    if (abs(across) < 1.0) { // the brush came along the bough and turned down
        follows = 0.0;
        grain = vec2(abs(below.x) + depth, 5.0 * across);
        soaks = 0.15 - 0.45 * across;
    }
    finish(0.0);
}
