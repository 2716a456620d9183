#include "ground"

// The black bank of a river. An arm of it winds towards us, and to its left the brush ran dry on sand.
float along(vec2 p) { return markAt(p.x, 45.0).x; }

float body(vec2 p) {
    float y = max(p.y - 0.5, 0.0), bend = 5.0 * sin(1.1 * y + 0.4) / (1.0 + 0.12 * y) - 0.9 * y;
    float water = 0.25 + 0.5 * y + 0.13 * y * y - abs(along(p) - 19.0 - bend);
    return max(0.5 + 0.2 * noise(vec2(p.x * 0.2, seed)) - p.y, -0.5 * water);
}

void main() {
    begin(torn);
    float x = along(below);
    dry = 0.72 * smoothstep(-2.0, 3.0, x) * smoothstep(17.0, 10.0, x);
    finish(body(below), 0.0);
}
