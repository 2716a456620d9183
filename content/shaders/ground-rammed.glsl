#include "ground"

// Earth that was rammed between boards, layer upon layer: light lies on their edges, in long pulls of a brush that run dry.
const float layer = 1.25;

float layers(vec2 p) {
    float settled = p.y - 0.35 * noise(vec2(p.x * 0.09, seed)), number = floor(settled / layer + 0.5), own = hash(vec2(number, seed));
    float away = settled - number * layer - 0.1 * jagged(p.x * 0.8, own * 30.0), pressed = noise(vec2(p.x * 0.12, own * 70.0));
    return step(0.5, number) * pulled(0.04 + 0.34 * pressed * pressed - abs(away), 0.1 + 1.5 * pressed, vec2(p.x, away + 9.0 * own));
}

void main() {
    begin(torn);
    finish(farAway, layers(below));
}
