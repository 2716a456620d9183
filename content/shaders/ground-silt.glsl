#include "ground"

// The bank of a river, layer upon layer, and its shade on the water: rows of strokes that are farther apart the nearer they are, dark ones and
// bare ones, where light falls on a ripple.
float water(float down) {
    float row = 6.0 * log(1.0 + 0.9 * max(down, 0.0)) + 0.2 * sin(place.x * 0.5 + 1.9 * floor(6.0 * down));
    float number = floor(row), away = abs(fract(row) - 0.5);
    float press = noise(vec2(place.x * 0.13 + number * 7.3, number + seed));
    float thick = 0.36 * smoothstep(0.52, 0.95, press), thin = 0.34 * smoothstep(0.4, 0.05, press);
    float shade = smoothstep(0.0, -0.04, down - 0.35 - 0.7 * noise(vec2(place.x * 0.09, seed + 2.0)) - 0.15 * noise(vec2(place.x * 0.3, down * 9.0)));
    float drawn = 0.2 + 0.55 * smoothstep(thick, thick * 0.7, away) * step(0.01, thick);
    return mix(max(drawn, 0.85 * shade), 0.08, smoothstep(thin, thin * 0.7, away) * step(0.01, thin) * (1.0 - shade));
}

void main() {
    begin(torn);
    float slopes = smoothstep(8.0, 0.0, toClimb(place.x) + 3.0 * (noise(place * vec2(0.3, 0.6)) - 0.5)); // no water stands on them
    float down = uv.y - 1.9 - 0.35 * noise(vec2(place.x * 0.35, seed)) - 0.1 * noise(vec2(place.x * 1.9, seed)), bank = 7.0 * slopes * slopes - down;
    clear = step(bank, 0.0);
    float layer = (depth + 0.4 * noise(vec2(place.x * 0.2, seed))) * 2.2, row = floor(layer);
    float laid = washes(0.55 + 0.4 * hash(vec2(row, seed)), 0.55 + 0.4 * hash(vec2(row + 1.0, seed)), (layer - row - 1.0) / 2.2 + 0.5 * pixel);
    finish((bank > 0.0 ? laid : water(uv.y - 1.9)) + joint(abs(bank), 0.7));
    // the river has it
    colour *= smoothstep(9.0, 2.5, depth + 4.0 * smoothstep(7.0, 0.0, ends) * smoothstep(0.0, 1.0, depth) + 1.5 * sway(place * 0.3));
}
