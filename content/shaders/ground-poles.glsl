#include "ground"

// The edge of a path through bamboo, held by what grows there: two poles lie along it, and a few stand below.
const float girth = 0.42;

// Both ends of each of its parts are thicker, and air parts them.
float pole(vec2 p, float wide, float every) {
    float part = fract(p.x / every), toJoint = min(part, 1.0 - part) * every;
    return min(wide * (0.9 + 0.2 * smoothstep(0.35, 0.05, toJoint)) - abs(p.y), toJoint - 0.05);
}

float body(vec2 p) {
    Mark clump = markAt(p.x, 45.0);
    float x = clump.x - 16.0, down = p.y + uv.y - depth - 1.3; // they are straight, whatever lies on them
    float lying = max(pole(vec2(p.x, down), girth, 6.1), pole(vec2(p.x - 2.7, down - 2.1 * girth), girth, 7.3));
    float standing = max(pole(vec2(down + 0.7, x - 0.12 * down), 0.8, 2.6), pole(vec2(down, x - 3.3), 0.5, 2.1));
    return max(max(0.2 - p.y, lying), max(standing, pole(vec2(down + 1.3, x + 4.2 + 0.2 * down), 0.6, 2.3)));
}

void main() {
    begin(torn);
    finish(0.0);
}
