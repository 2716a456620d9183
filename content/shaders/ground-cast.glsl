#include "ground"

// Bronze, cast in one piece with its ornament: a band of thunder between two ridges, plates below it, and green that has run down.

// Two curls that turn into each other, as a dragon is written on old vessels: one stroke, thick where the brush was pressed.
// Some are worn away.
float thunder(vec2 p) {
    const float size = 4.6;
    float number = floor(p.x / size), own = hash(vec2(number, seed)), press = noise(p * vec2(0.9, 1.6) + seed);
    if (mod(number, 13.0) < 4.0 * hash(vec2(floor(number / 13.0), seed + 4.0))) return 0.0;
    vec2 middle = vec2((fract(p.x / size) - 0.5) * size, p.y * (own < 0.5 ? 1.0 : -1.0));
    vec2 curl = middle.x < 0.0 ? -middle - vec2(1.05, 0.0) : middle - vec2(1.05, 0.0), square = curl * curl * vec2(0.5, 1.0);
    float reach = sqrt(sqrt(dot(square, square))) / 0.62, turn = atan(curl.y, curl.x) / 6.2832;
    float line = smoothstep(0.0, 0.07, abs(fract(reach * 1.7 - turn) - 0.5) - 0.42 + 0.24 * press) * smoothstep(1.08, 1.0, reach);
    return line * smoothstep(0.0, 0.25, press + 0.2 * wet());
}

void main() {
    begin(laid);
    vec2 p = byHand(vec2(uv.x, depth));
    float clump = 0.55 + 0.45 * clumps(12.0), press = 0.65 + 0.35 * noise(vec2(p.x * 0.4, 3.0));
    float ridges = joint(abs(p.y - 0.7), press) + joint(abs(p.y - 0.95), press * 0.7)
        + joint(abs(p.y - 2.3), press) + joint(abs(p.y - 2.55), press * 0.7);
    float band = p.y > 0.95 && p.y < 2.3 ? 1.1 * thunder(vec2(p.x, p.y - 1.62)) : 0.0;
    float seams = 1.3 * joint(border(foldAt(p.x, 11.0)), press) * step(2.55, p.y);
    float runs = strokes(place + 20.0, vec2(1.4, 0.12), 1.56, 0.3 * clump) * smoothstep(2.6, 3.2, depth);
    float metal = 0.12 + mix(washes(0.9, 0.1, p.y - 0.95), wash(0.6), sharp(p.y - 2.3));
    finish(metal + 1.3 * ridges + band + seams + 0.3 * runs);
}
