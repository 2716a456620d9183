#include "ground"

// The bank of a river, layer upon layer, and its shade on the water. A long stroke of a flat brush, dry towards its ends:
float stroke(float across, float middle, float thick, float own) {
    float press = noise(vec2(place.x * 0.045 + own, seed)), off = across - middle - 0.2 * sin(place.x * 0.11 + own);
    float body = thick * smoothstep(0.48, 0.8, press) * (0.9 + 0.15 * sin(place.x * 0.7 + own));
    return smoothstep(body, body - 0.05, abs(off)) * smoothstep(0.02, 0.08, body) * smoothstep(-0.2, 0.3, press - 0.5 + 0.5 * hairs());
}

// Darker the deeper it is; where light falls on a ripple the paper stayed bare.
float water(float down) {
    float shade = smoothstep(0.0, -0.04, down - 0.35 - 0.7 * noise(vec2(place.x * 0.09, seed + 2.0)) - 0.15 * noise(vec2(place.x * 0.3, down * 9.0)));
    float deep = 0.45 + 0.45 * smoothstep(0.3, 3.5, down) + 0.2 * (hairs() - 0.5), ripples = stroke(down, 1.1, 0.3, 3.0) + stroke(down, 2.1, 0.4, 23.0);
    return mix(max(deep, 0.85 * shade), 0.1, 0.75 * min(ripples, 1.0) * (1.0 - shade));
}

void main() {
    begin(torn);
    float slopes = smoothstep(8.0, 0.0, toClimb(place.x) + 3.0 * (noise(place * vec2(0.3, 0.6)) - 0.5)); // no water stands on them
    float down = uv.y - 1.9 - 0.35 * noise(vec2(place.x * 0.35, seed)) - 0.1 * noise(vec2(place.x * 1.9, seed)), bank = 7.0 * slopes * slopes - down;
    float layer = floor((depth + 0.4 * noise(vec2(place.x * 0.2, seed))) * 2.2);
    finish(bank > 0.0 ? wash(0.55 + 0.4 * hash(vec2(layer, seed))) + joint(bank, 0.7) : water(uv.y - 1.9));
    // the river has it
    colour *= smoothstep(9.0, 2.5, depth + 4.0 * smoothstep(7.0, 0.0, ends) * smoothstep(0.0, 1.0, depth) + 1.5 * sway(place * 0.3));
}
