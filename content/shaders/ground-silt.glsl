#include "ground"

// The bank of a river, layer upon layer, and the water before it: long flat ripples, the broader the nearer they are.
float ripples(vec2 p, float high, float wide) {
    float row = floor(p.y / high), x = p.x / wide / (1.0 + 0.1 * row) + 9.0 * hash(vec2(row, high)), own = hash(vec2(floor(x), row + high));
    float across = (fract(x) - 0.5) / (0.2 + 0.28 * own), off = (fract(p.y / high) - 0.5 + 0.1 * sin(p.x * 0.8 + own * 9.0)) * high;
    return smoothstep(0.0, 0.03, 0.3 * high * (0.4 + fract(own * 7.0)) * (1.0 - across * across) - abs(off));
}

float water(float down) {
    float near = 1.0 + 0.35 * down, shade = smoothstep(0.95, 0.9, down + 0.5 * ripples(vec2(place.x, down), 0.17, 3.0)); // of the bank
    vec2 p = vec2(place.x, down / near);
    return 0.12 + 0.45 * ripples(p, 0.31, 7.0) + 0.4 * ripples(p + 5.0, 0.43, 11.0) + 0.6 * shade;
}

void main() {
    begin(torn);
    float slopes = smoothstep(8.0, 0.0, toClimb(place.x) + 3.0 * (noise(place * vec2(0.3, 0.6)) - 0.5)); // no water stands on them
    float down = uv.y - 1.9 - 0.35 * noise(vec2(place.x * 0.35, seed)) - 0.1 * noise(vec2(place.x * 1.9, seed)), bank = 7.0 * slopes * slopes - down;
    float layer = floor((depth + 0.4 * noise(vec2(place.x * 0.2, seed))) * 2.2);
    finish(bank > 0.0 ? wash(0.55 + 0.4 * hash(vec2(layer, seed))) + joint(bank, 0.7) : water(uv.y - 1.9));
    // the river has it
    colour *= smoothstep(9.0, 2.5, depth + 4.0 * smoothstep(7.0, 0.0, ends) * smoothstep(0.0, 1.0, depth) + 1.5 * cloud(place * 0.3));
}
