#include "ground"

// Loose rock that will fall.
// Distance to the next gap between loose pieces, wider towards their foot.
float gap(float depth) {
    const float piece = 2.4;
    float number = floor(uv.x / piece + 0.5);
    float lean = (hash(vec2(number, seed)) - 0.5) * depth * 0.8;
    return abs(uv.x - number * piece + lean) - 0.07 - 0.16 * depth * noise(vec2(number * 7.0, depth * 1.5));
}

void main() {
    begin(torn);
    inside = min(inside, gap(depth));
    if (inside <= 0.0) discard;
    finish(rock(depth), 0.0);
}
