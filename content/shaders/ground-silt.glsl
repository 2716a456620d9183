#include "ground"

// What a river has left, flood upon flood.
float floods() {
    float flow = depth + 0.9 * noise(vec2(place.x * 0.09, seed)) + 0.16 * sin(place.x * 0.55 + 5.0 * noise(vec2(place.x * 0.05, depth * 0.4)));
    float layer = floor(flow * 1.75), tone = hash(vec2(layer, seed)), clump = clumps(14.0), fibre = noise(vec2(place.x * 0.5, flow * 16.0));
    float press = (0.15 + 0.85 * noise(vec2(place.x * 0.17, layer * 5.0))) * (0.45 + 0.55 * clump);
    return 0.05 + (0.3 + 0.7 * clump) * (0.7 * tone * tone * (0.5 + 0.5 * fibre) + 0.3 * fract(flow * 1.75) * fibre)
        + 0.5 * joint(abs(fract(flow * 1.75) - 0.5) / 1.75, 0.8 * press);
}

void main() {
    begin(torn);
    finish(floods(), 0.0);
    // the river has it
    colour *= smoothstep(9.0, 2.5, depth + 4.0 * smoothstep(7.0, 0.0, ends) * smoothstep(0.0, 1.0, depth) + 1.5 * cloud(place * 0.3));
}
