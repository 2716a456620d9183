#include "ground"

// Earth that was rammed between boards, layer upon layer, and the ends of the beams that hold it; some have rotted out.
const float layer = 0.74, apart = 4.6, storey = 2.96;

float layers(float down) {
    down += 1.1 * noise(vec2(place.x * 0.055, seed)) + 0.25 * noise(vec2(place.x * 0.2, down * 0.6)); // it has settled
    float row = floor(down / layer), fromTop = down - row * layer, tone = hash(vec2(row, seed)), fibre = noise(vec2(place.x * 0.9, place.y * 18.0));
    float clump = 0.25 + 0.75 * smoothstep(0.3, 0.65, noise(vec2(place.x * 0.1, row * 0.5))), grit = strokes(place, vec2(0.17, 0.03), 0.08, 0.45);
    float wash = 0.6 * tone * tone * (0.5 + 0.5 * fibre) + 0.4 * grit + 0.35 * smoothstep(0.3, 1.0, fromTop / layer) * fibre;
    float press = (0.1 + 0.75 * noise(vec2(place.x * 0.25 + row * 9.0, row))) * (0.4 + 0.6 * clump);
    return 0.05 + clump * wash + 1.2 * joint(min(fromTop, layer - fromTop), press);
}

float withBeams(float ink, float x, float down) {
    float row = floor(down / storey), along = x / apart + 0.37 * row, number = floor(along), own = hash(vec2(number, row + seed));
    float other = hash(vec2(number, row + 7.0));
    vec2 beam = vec2((fract(along) - 0.5) * apart + 1.6 * (other - 0.5), down - (row + 0.38 + 0.16 * own) * storey);
    float size = 0.36 + 0.34 * own, away = length(beam) + 0.05 * noise(beam * 4.0 + own * 50.0) - size, lower = beam.x + beam.y;
    if (own < 0.38 || depth - beam.y < size + 0.25 || toHeart(place.x - beam.x) < 6.0) return ink; // none is cut by the line, or hidden by a sight
    float ring = joint(abs(fract(length(beam + 0.1 * own) * 6.0) - 0.5) / 6.0, 0.55);
    float split = joint(abs(beam.y - 0.8 * (own - 0.5) * beam.x), 0.7 * step(0.0, beam.x));
    float end = other > 0.72 ? 1.3 + 0.5 * hairs() : 0.1 + ring + split + 0.9 * step(0.55 * size, lower) * hairs();
    float worn = noise(place * vec2(1.7, 2.3) + seed); // earth has run over its border
    return mix(ink, end + 1.4 * joint(abs(away), worn), smoothstep(0.08, -0.08, away + 0.25 * (0.5 - worn)) * (0.35 + 0.5 * worn));
}

void main() {
    begin(torn);
    washed = 0.8;
    vec2 p = byHand(place);
    finish(withBeams(layers(level - p.y), p.x, level - p.y - 0.3), 0.0);
}
