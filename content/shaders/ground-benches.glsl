#include "ground"

// A quarry takes its stone from the top, block by block: what it left carries the floor, and goes down to the left in steps.
const float high = 1.15, wide = 4.3, rim = 0.8;

// Of the block that is cut or left here: so far to the right of its left border, and how many are between it and the floor.
vec2 blockAt(vec2 p) {
    float x = 22.0 - markAt(p.x, 49.0).x + 0.12 * jagged(p.y * 1.7, seed), number = floor(x / wide);
    return vec2(wide * (number + 1.0) - x, number + 1.0);
}

float blocks(vec2 p) {
    vec2 block = blockAt(p);
    float brokenEnd = 35.0 + 1.7 * jagged(p.y * 0.6, seed) + 0.4 * jagged(p.y * 2.3, seed) - 0.6 * p.y - markAt(p.x, 49.0).x;
    return min(block.y > 0.0 ? p.y - rim - high * block.y + 0.3 : farAway, brokenEnd);
}

float body(vec2 p) { return max(rim + 0.2 * jagged(p.x * 0.5, seed) - p.y, blocks(p)); }

void main() {
    begin(laid);
    float lines = 0.0, down = blocks(below);
    if (down > 0.0) {
        vec2 block = blockAt(below);
        bool cut = block.y > 0.0;
        float own = hash(vec2(block.y, seed)), tread = cut ? sharp(0.35 - down) : 0.0;
        float under = cut ? down - 0.35 : mod(depth + 7.0 * own, 2.3); // where it was split off, or will be
        follows = 0.0;
        grain = vec2(depth, 0.7 * below.x + 5.0 * floor(depth - under)); // the brush came down each of them
        soaks = 0.7 + 0.5 * own - 0.22 * block.x - 0.2 * under - 5.0 * tread; // they are lit from above
        lines = max(joint(block.x, 0.6 + 0.5 * own) * (1.0 - tread), joint(abs(under), 0.65));
    }
    finish(lines);
}
