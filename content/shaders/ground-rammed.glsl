#include "ground"

// Earth that was rammed between boards, layer upon layer. Dark gravel lies in pale clay like strokes of a broad brush: each runs out somewhere,
// and dried with a border. All of it has cracked.
const float layer = 1.75;

float layers(vec2 p) {
    float down = level - p.y + 0.9 * noise(vec2(p.x * 0.055, seed)) + 0.12 * noise(vec2(p.x * 0.5, level - p.y)); // it has settled
    float row = floor(down / layer), own = hash(vec2(row, seed)), press = noise(vec2(p.x * 0.25, row * 5.0));
    float thick = 0.8 * smoothstep(0.2, 0.6, noise(vec2(p.x * 0.05, row * 7.0 + seed))) - 0.06 * noise(vec2(p.x * 1.3, row));
    float inside = thick - abs(fract(down / layer) - 0.5) * layer;
    float clay = wash(0.2) + 0.3 * strokes(p, vec2(0.7, 0.035), 0.03, 0.3 * clumps(9.0));
    float gravel = (own > 0.5 ? 1.1 : 0.9) * wash(0.9) + 1.1 * joint(inside, 0.35 + 0.5 * press);
    float cracked = 1.3 * joint(3.0 * stoneAt(p / vec2(6.0, 2.6)).inside, 1.4 * noise(p * vec2(0.2, 0.4)) - 0.1);
    return mix(clay, gravel, sharp(inside)) + cracked;
}

void main() {
    begin(torn);
    pressed = max(pressed, 0.7);
    finish(layers(byHand(place)));
}
