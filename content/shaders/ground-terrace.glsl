#include "ground"

// The terrace of a palace. Its panels were blackened by one broad pull each, which left out what is carved on them: clouds, the sea or a flower.
const float panel = 17.0, wide = 7.5, high = 2.0;

// Three curls, never the same. Ink of their lines, and where they are.
vec2 cloudIn(float number, vec2 p, float press) {
    float own = hash(vec2(number, seed));
    vec2 drawn = vec2(0.0);
    for (float side = -1.0; side < 2.0; side++) {
        vec2 curl = p - vec2(side * (1.2 + 0.4 * own) + 0.5 * (own - 0.5), 0.25 * (hash(vec2(number, side)) - 0.5));
        float radius = length(curl * vec2(0.85, 1.0)) / (0.6 + 0.2 * hash(vec2(number + side * 3.0, 2.0)));
        float turn = atan(curl.y, own > 0.5 ? curl.x : -curl.x) / 6.2832;
        float line = smoothstep(0.3, 0.46, abs(fract(radius * 1.6 - turn) - 0.5)) * smoothstep(1.05, 0.85, radius)
            * smoothstep(0.2, 0.5, press + 0.3 * wet());
        drawn = max(drawn, vec2(line, smoothstep(1.05, 1.02, radius)));
    }
    return drawn;
}

// Waves in rows, each before the one above it.
vec2 seaIn(vec2 p, float press) {
    const vec2 apart = vec2(1.4, 0.44);
    float row = floor(p.y / apart.y), away = 1.0;
    for (float i = 1.0; i >= 0.0 && away > 0.7; i--) {
        float x = (fract(p.x / apart.x + 0.5 * mod(row + i, 2.0)) - 0.5) * apart.x;
        away = length(vec2(x, apart.y * (row + 1.0 + i) - p.y));
    }
    return vec2(joint(abs(fract(away * 4.3) - 0.5) / 4.3, 0.3 + 0.25 * press), 0.7);
}

// A flower, seen from above, between two leaves.
vec2 flowerIn(vec2 p, float press) {
    float away = length(p), turn = atan(p.y, p.x), petals = 0.44 + 0.28 * sqrt(abs(cos(turn * 4.0))) - away;
    float leaf = 0.3 * (1.0 - pow(abs(abs(p.x) - 1.55) / 0.8, 2.0)) - abs(p.y + 0.12 * sin(p.x * 4.0)), line = 0.3 + 0.5 * press;
    float drawn = joint(abs(petals), line) + joint(abs(away - 0.24), line)
        + joint(abs(fract(turn * 1.2732) - 0.5) * away, 0.3 * step(0.0, petals) * step(0.24, away)) + joint(abs(leaf), line)
        + joint(abs(p.y + 0.12 * sin(p.x * 4.0)), 0.4 * step(0.0, leaf));
    return vec2(drawn, step(0.0, max(petals, leaf)));
}

float panels(vec2 p) {
    Mark carved = markAt(p.x, panel);
    vec2 q = vec2(carved.x, p.y - 2.2 + 0.08 * noise(place * 0.9));
    float press = 0.5 + 0.5 * noise(p * vec2(0.8, 1.5) + seed), inside = min(min(q.x, wide - q.x), min(q.y, high - q.y)) - 0.1 * noise(p * 1.3);
    float sill = edged(vec2(carved.x + 2.0, p.y - 4.7), 13.0, 0.3 * press, 1.2);
    if (inside < -pixel) return sill;
    vec2 inner = q - 0.5 * vec2(wide, high);
    float kind = mod(carved.number, 3.0);
    vec2 drawn = kind < 0.5 ? cloudIn(carved.number, inner, press) : kind < 1.5 ? seaIn(inner, press) : flowerIn(inner, press);
    hides = 0.9;
    return 0.45 * sharp(inside) * hairs(vec2(p.x, q.y), 1.4 - 0.1 * q.x) * (1.0 - min(drawn.x, 1.0));
}

void main() {
    begin(laid);
    finish(panels(vec2(uv.x, depth)));
}
