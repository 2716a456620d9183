#include "ground"

// Earth that was rammed between boards, layer upon layer. It has settled, and cracked.
void main() {
    begin(torn);
    float settled = 1.1 * noise(vec2(uv.x * 0.05, seed)) + 0.15 * noise(vec2(uv.x * 0.4, seed));
    finish(max(layers(vec2(uv.x, depth + settled - 1.7), 1.9, 0.45), crack(vec2(uv.x, depth), 2.0)));
}
