#include "ground"

// A tree so thick that a house stands in it: the floor is one of its boughs, and the lines on it are its years.
float body(vec2 p) {
    Mark trunk = markAt(p.x, 53.0);
    float bough = 1.3 + 0.8 * noise(vec2(p.x * 0.09, seed)) + 0.12 * noise(vec2(p.x * 0.9, seed)) - p.y;
    float wide = 4.5 + 11.0 * exp(-0.9 * p.y) + 0.3 * noise(vec2(p.y * 1.1, trunk.number));
    return max(bough, 0.7 * (wide - abs(trunk.x - 22.0)));
}

void main() {
    begin(torn);
    float year = body(below) / 0.75 + 0.2 * noise(below * vec2(0.5, 1.5));
    finish(joint(0.75 * abs(fract(year) - 0.5), 0.9 * noise(vec2(uv.x * 0.2, floor(year))) * smoothstep(0.3, 1.8, depth)));
}
