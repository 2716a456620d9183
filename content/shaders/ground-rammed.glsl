#include "ground"

// Earth that was rammed between boards, layer upon layer. The holes are those of the poles that held them.
const float layer = 0.85;

float body(vec2 p) {
    Mark pier = markAt(p.x, 47.0);
    float broken = 1.0 + 0.9 * noise(vec2(p.x * 0.1, seed)) + 0.25 * jagged(p.x * 0.6, seed) + 0.1 * jagged(p.x * 2.1, seed);
    float broad = 8.0 + 0.5 * p.y + 0.25 * jagged(p.y / layer, pier.number) + 0.1 * noise(vec2(p.y * 3.0, pier.number));
    return max(broken - p.y, broad - abs(pier.x - 19.0));
}

float layers(vec2 p) {
    float settled = p.y + 0.3 * noise(vec2(p.x * 0.08, seed)), row = floor(settled / layer), down = settled - row * layer;
    float line = joint(min(down, layer - down), 0.9 * noise(vec2(p.x * 0.25, row)) + 0.1);
    Mark hole = markAt(p.x, 4.7);
    vec2 away = vec2(hole.x - 2.0, p.y - 1.9 - 0.2 * hole.third);
    return max(line, 1.7 * sharp(0.26 - length(away)));
}

void main() {
    begin(torn);
    finish(layers(below));
}
