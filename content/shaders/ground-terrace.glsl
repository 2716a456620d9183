#include "ground"

// The terrace of a palace has a frieze: broad pulls of thin ink, which went round what is carved there, clouds, the sea or a flower.
const float wide = 7.5, high = 2.1;

// Three curls, never the same. Each of these answers how much of its lines is here.
float clouds(float number, vec2 p) {
    float own = hash(vec2(number, seed)), drawn = 0.0;
    for (float side = -1.0; side < 2.0; side++) {
        vec2 curl = p - vec2(side * (1.2 + 0.4 * own) + 0.5 * (own - 0.5), 0.25 * (hash(vec2(number, side)) - 0.5));
        float radius = length(curl * vec2(0.85, 1.0)) / (0.6 + 0.2 * hash(vec2(number + side * 3.0, 2.0)));
        float turn = atan(curl.y, own > 0.5 ? curl.x : -curl.x) / 6.2832;
        drawn = max(drawn, smoothstep(0.3, 0.46, abs(fract(radius * 1.6 - turn) - 0.5)) * smoothstep(1.05, 0.85, radius));
    }
    return drawn;
}

// Waves in rows, each before the one above it.
float sea(vec2 p, float press) {
    const vec2 apart = vec2(1.4, 0.44);
    float row = floor(p.y / apart.y), away = 1.0;
    for (float i = 1.0; i >= 0.0 && away > 0.7; i--) {
        float x = (fract(p.x / apart.x + 0.5 * mod(row + i, 2.0)) - 0.5) * apart.x;
        away = length(vec2(x, apart.y * (row + 1.0 + i) - p.y));
    }
    return joint(abs(fract(away * 4.3) - 0.5) / 4.3, 0.2 + 0.5 * press);
}

// Seen from above, between two leaves.
float flower(vec2 p, float press) {
    float away = length(p), petals = 0.44 + 0.28 * sqrt(abs(cos(atan(p.y, p.x) * 4.0))) - away, vein = abs(p.y + 0.12 * sin(p.x * 4.0));
    float leaf = 0.3 * (1.0 - pow(abs(abs(p.x) - 1.55) / 0.8, 2.0)) - vein;
    return joint(min(min(abs(petals), abs(away - 0.24)), min(abs(leaf), vein + step(leaf, 0.0))), 0.35 + 0.5 * press);
}

float frieze(vec2 p) {
    Mark carved = markAt(p.x, 21.0);
    vec2 q = vec2(carved.x, p.y - 2.0 - 0.5 * carved.third), inner = q - vec2(5.5, 0.5 * high);
    float press = noise(p * vec2(0.8, 1.5) + seed), ink = 0.5 * pulled(q, 15.0, high, 1.6), kind = mod(carved.number, 3.0);
    if (ink <= 0.0) return 0.0;
    hides = 0.9;
    float left = kind < 0.5 ? clouds(carved.number, inner) : kind < 1.5 ? sea(inner, press) : flower(inner, press);
    return ink * (1.0 - left * sharp(0.5 * wide - abs(inner.x) - 1.5 * noise(p * vec2(0.5, 2.0))));
}

void main() {
    begin(laid);
    finish(frieze(vec2(uv.x, depth)));
}
