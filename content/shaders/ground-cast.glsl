#include "ground"

// Bronze, cast in one piece with its ornament: a band of thunder between two ridges, rings below it, and green that has run down.

// Two curls that turn into each other, as a dragon is written on old vessels: one stroke, thick where the brush was pressed.
// Of eight the first few are left.
float thunder(vec2 p) {
    const float size = 4.6;
    float number = floor(p.x / size), own = hash(vec2(number, seed)), press = noise(p * vec2(0.9, 1.6) + seed);
    if (mod(number, 8.0) > 3.0 * hash(vec2(floor(number / 8.0), seed + 4.0))) return 0.0;
    vec2 middle = vec2((fract(p.x / size) - 0.5) * size, p.y * (own < 0.5 ? 1.0 : -1.0));
    vec2 curl = middle.x < 0.0 ? -middle - vec2(1.05, 0.0) : middle - vec2(1.05, 0.0), square = curl * curl * vec2(0.5, 1.0);
    float reach = sqrt(sqrt(dot(square, square))) / 0.62, turn = atan(curl.y, curl.x) / 6.2832;
    float line = smoothstep(0.0, 0.07, abs(fract(reach * 1.7 - turn) - 0.5) - 0.42 + 0.24 * press) * smoothstep(1.08, 1.0, reach);
    return line * smoothstep(0.0, 0.25, press + 0.2 * wet());
}

// Here and there a ring hangs, by which it was carried.
float withRing(float ink, vec2 p) {
    const float every = 43.0;
    float number = floor(p.x / every), own = hash(vec2(number, seed + 6.0));
    vec2 q = p - vec2((number + 0.2 + 0.6 * own) * every, 3.6);
    if (max(abs(q.x), abs(q.y)) > 1.5) return ink;
    pressed = 1.0;
    float away = length(q * vec2(0.94, 1.0)), ring = 0.17 + 0.05 * noise(q * 1.3 + own * 9.0) - abs(away - 0.85);
    float boss = 0.36 - length(q + vec2(0.0, 0.95));
    float inside = max(ring, boss), shaded = step(0.0, boss > 0.0 ? q.x + q.y + 0.9 : (away - 0.85) * (q.x + q.y) + 0.02);
    float shadow = 0.5 * smoothstep(0.0, 0.03, 0.2 - abs(length(q - vec2(0.16, 0.14)) - 0.85));
    if (inside > 0.0) clear = ofThings;
    return mix(ink + shadow, wash(0.1 + 0.8 * shaded) + 1.3 * joint(inside, 0.6), sharp(inside));
}

void main() {
    begin(laid);
    vec2 p = byHand(vec2(uv.x, depth));
    float clump = 0.55 + 0.45 * clumps(12.0), press = 0.4 + 0.5 * noise(vec2(p.x * 0.4, 3.0));
    float ridges = joint(abs(p.y - 0.7), press) + joint(abs(p.y - 0.95), press * 0.7)
        + joint(abs(p.y - 2.3), press) + joint(abs(p.y - 2.55), press * 0.7);
    float band = p.y > 0.95 && p.y < 2.3 ? 1.1 * thunder(vec2(p.x, p.y - 1.62)) : 0.0;
    float runs = strokes(place + 20.0, vec2(1.4, 0.12), 1.56, 0.3 * clump) * smoothstep(2.6, 3.2, depth);
    float metal = 0.12 + mix(washes(0.9, 0.1, p.y - 0.95), wash(0.6), sharp(p.y - 2.3));
    finish(withRing(metal + 1.3 * ridges + band + 0.3 * runs, p));
}
