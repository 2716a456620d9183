#include "ground"

// Earth that was rammed between boards, layer upon layer. The holes are those of the poles that held them.
const float layer = 0.85;

float body(vec2 p) {
    Mark pier = markAt(p.x, 47.0);
    float broken = 1.0 + 0.9 * noise(vec2(p.x * 0.1, seed)) + 0.25 * jagged(p.x * 0.6, seed) + 0.1 * jagged(p.x * 2.1, seed);
    float broad = 8.0 + 0.5 * p.y + 0.25 * jagged(p.y / layer, pier.number) + 0.1 * noise(vec2(p.y * 3.0, pier.number));
    return max(broken - p.y, broad - abs(pier.x - 19.0));
}

void main() {
    begin(torn);
    float settled = depth + 0.3 * noise(vec2(uv.x * 0.08, seed)), row = floor(settled / layer), down = settled - row * layer;
    follows = 0.0;
    grain = vec2(5.0 * uv.x, 0.6 * settled + 9.0 * row); // short dabs, layer by layer
    soaks = 0.1 + 0.9 * (noise(vec2(uv.x * 0.07, 5.0 * row + seed)) - 0.5) - 0.5 * down;
    Mark hole = markAt(uv.x, 5.3);
    float holes = 1.7 * sharp(0.24 - length(vec2(hole.x - 2.0, depth - 1.9 - 0.2 * hole.third)));
    finish(max(joint(min(down, layer - down), 0.7 * noise(vec2(uv.x * 0.25, row)) + 0.05), holes));
}
