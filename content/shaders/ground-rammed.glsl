#include "ground"

// Earth that was rammed between boards, layer upon layer, no two of one colour, and the ends of the beams that hold it; some have rotted out.
const float layer = 1.1, apart = 8.5, storey = 3.3;

float layers(float down) {
    down += 0.7 * noise(vec2(place.x * 0.055, seed)) + 0.07 * noise(vec2(place.x * 0.9, down * 0.6)); // it has settled
    float row = floor(down / layer), fromTop = down - row * layer, tone = hash(vec2(row, seed));
    float board = foldAt(place.x + 9.0 * row, 11.0).own; // each was rammed in lengths
    float pits = strokes(place, vec2(0.16, 0.035), 0.08, 0.35), press = noise(vec2(place.x * 0.3 + row * 9.0, row));
    return wash(0.15 + 0.45 * mod(row, 2.0) + 0.25 * tone * board) + 0.35 * pits + 1.2 * joint(min(fromTop, layer - fromTop), 0.35 + 0.6 * press);
}

float withBeams(float ink, float x, float down) {
    float row = floor(down / storey), along = x / apart + 0.37 * row, number = floor(along), own = hash(vec2(number, row + seed));
    float other = hash(vec2(number, row + 7.0));
    vec2 beam = vec2((fract(along) - 0.5) * apart + 1.6 * (other - 0.5), down - (row + 0.75 + 0.12 * own) * storey);
    float size = 0.36 + 0.34 * own, away = length(beam) + 0.05 * noise(beam * 4.0 + own * 50.0) - size, lower = beam.x + beam.y;
    if (own < 0.5 || depth - beam.y < size + 0.25) return ink; // none is cut by the line
    float ring = joint(abs(fract(length(beam + 0.1 * own) * 5.0) - 0.5) / 5.0, 0.6);
    float end = other > 0.6 ? 1.7 : wash(lower > 0.5 * size ? 0.6 : 0.1) + ring;
    return mix(ink, end + 1.5 * joint(abs(away), 0.8), smoothstep(0.04, -0.04, away));
}

void main() {
    begin(torn);
    vec2 p = byHand(place);
    finish(withBeams(layers(level - p.y), p.x, level - p.y - 0.3));
}
