#include "ground"

// Earth that was rammed between boards, layer upon layer: fine clay and coarse gravel in turns.
const float layer = 1.25;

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

void main() {
    begin(torn);
    vec2 p = byHand(place);
    finish(layers(p, level - p.y));
}
