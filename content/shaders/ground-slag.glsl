#include "ground"

// Slag that has run over the edge of the floor and set, black and smooth. A furnace below still burns.
const float every = 62.0, wide = 3.9, bricks = 0.75;

vec2 onMouth(vec2 p) {
    float x = markAt(p.x, every).x - 9.0;
    return vec2(x, 4.9 - plumb(p.y, p.x, p.x - x - wide));
}

// How far within it.
float mouth(vec2 q) { return wide - (q.y > 0.0 ? length(q * vec2(1.0, 1.15)) : abs(q.x)); }

// Once it ran down in one stream. x: beside it.
float stream(float x, float y) { return 0.75 * (0.65 + 3.2 * exp(-1.1 * y) + 0.2 * noise(vec2(y, seed)) - abs(x - 0.5 * sin(0.8 * y))); }

float body(vec2 p) {
    float x = markAt(p.x, every).x - 21.0, end = 20.0 - x + 0.5 * jagged(p.y * 0.8, seed) + 0.15 * jagged(p.y * 3.1, seed) - 0.45 * p.y;
    return min(max(max(hollow(vec2(x, p.y), 0.2, 0.4), stream(x - 12.0, p.y)), -end), -mouth(onMouth(p)));
}

void main() {
    begin(torn);
    vec2 q = onMouth(below);
    float within = mouth(q), around = q.y > 0.0 ? 4.0 * atan(q.x, q.y) : 2.0 * 3.1416 * sign(q.x) - q.y;
    float washed = inked(1.15 - 0.9 * smoothstep(0.2, 1.0, noise(vec2(0.4 * q.x, 0.9 * q.y + seed))), bristles(vec2(q.x, 0.7 * q.y)));
    warm = sharp(within) * (0.55 + 0.45 * washed);
    float joints = drawnLine(min(fract(around), 1.0 - fract(around)), 0.035) * step(-bricks, within);
    finish(-max(joints, drawnLine(within + bricks, 0.05)) * step(within, -0.1));
}
