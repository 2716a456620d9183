#include "ground"

// Earth that was rammed between boards, layer upon layer: fine clay and coarse gravel in turns. Of the beams that held the boards
// square holes are left.
const float layer = 1.25, apart = 11.0;

float layers(vec2 p, float down) {
    down += 0.7 * noise(vec2(p.x * 0.055, seed)) + 0.13 * noise(p * vec2(1.3, 0.7)) + 0.07 * noise(p * 4.0); // it has settled, and crumbled
    float row = floor(down / layer), damp = noise(vec2(p.x * 0.09, row * 5.0));
    float clay = wash(0.15 + 0.45 * mod(row, 2.0) + 0.25 * damp) + 0.3 * strokes(p, vec2(0.5, 0.035), 0.03, 0.3);
    const vec2 size = vec2(0.72, 0.44);
    Stone pebble = stoneAt(p / size);
    float lies = (down + size.y * pebble.from.y) / layer, coarse = mod(floor(lies), 2.0) * step(0.2, fract(lies)) * step(fract(lies), 0.8);
    float shaded = smoothstep(0.03, -0.03, pebble.from.y + 0.5 * pebble.from.x + 0.1);
    return mix(clay, 0.2 + 0.55 * shaded, coarse * step(0.66, pebble.own) * smoothstep(0.09, 0.13, pebble.inside));
}

float withHoles(float ink, vec2 p, float down) {
    float number = floor(p.x / apart), own = hash(vec2(number, seed));
    vec2 hole = vec2(p.x - (number + 0.3 + 0.4 * own) * apart, down - 2.3 - 1.3 * fract(own * 9.0));
    float inside = 0.42 - max(abs(hole.x), abs(hole.y)) - 0.07 * noise(p * 2.7);
    float edge = 0.2 + 0.9 * step(-0.16, hole.y + 0.3 * hole.x); // light falls on its floor
    return own < 0.35 ? ink : mix(ink, 1.9 - 0.9 * smoothstep(0.2, 0.24, hole.y) * edge, smoothstep(0.0, 0.04, inside));
}

void main() {
    begin(torn);
    vec2 p = byHand(place);
    finish(withHoles(layers(p, level - p.y), p, depth));
}
