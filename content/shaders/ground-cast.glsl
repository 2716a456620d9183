#include "ground"

// Bronze, cast in one piece with its ornament: a band of thunder between two ridges, studs below it, and green that has run down.
float thunder(vec2 p) {
    const float size = 1.25;
    float number = floor(p.x / size);
    vec2 curl = vec2((fract(p.x / size) - 0.5) * size, p.y);
    if (mod(number, 2.0) < 0.5) curl = -curl;
    float reach = max(abs(curl.x), abs(curl.y)) / 0.56;
    return smoothstep(0.24, 0.34, abs(fract(reach * 2.0 - atan(curl.y, curl.x) / 6.2832) - 0.5)) * smoothstep(1.06, 1.0, reach);
}

float studs(vec2 p) {
    const vec2 apart = vec2(2.9, 1.9);
    vec2 bed = p / apart + vec2(0.5 * floor(p.y / apart.y), 0.0), away = (fract(bed) - 0.5) * apart;
    float size = 0.36 + 0.06 * hash(floor(bed)), stud = size - length(away);
    float dark = 1.6 * step(0.1, away.x + away.y + 0.2 * (hairs() - 0.5)) + 1.6 * joint(stud, 0.8); // one touch of the brush on each
    return (0.1 + dark) * smoothstep(0.0, 0.04, stud);
}

void main() {
    begin(laid);
    vec2 p = byHand(vec2(uv.x, depth));
    float clump = 0.55 + 0.45 * clumps(12.0), press = 0.4 + 0.5 * noise(vec2(p.x * 0.4, 3.0));
    float ridges = joint(abs(p.y - 0.7), press) + joint(abs(p.y - 0.95), press * 0.7)
        + joint(abs(p.y - 2.3), press) + joint(abs(p.y - 2.55), press * 0.7);
    float band = p.y > 0.95 && p.y < 2.3
        ? (0.25 + 0.75 * clump) * 1.25 * thunder(vec2(p.x, p.y - 1.62)) * smoothstep(0.15, 0.4, press + 0.3 * hairs() - 0.2) : 0.0;
    float runs = strokes(place + 20.0, vec2(1.4, 0.12), 1.56, 0.3 * clump) * smoothstep(2.6, 3.2, depth);
    float metal = 0.12 + wash(p.y < 0.95 ? 0.9 : p.y < 2.3 ? 0.1 : 0.6);
    finish(metal + 1.3 * ridges + band + 0.3 * runs + (p.y > 2.9 ? studs(vec2(p.x, p.y - 2.9)) : 0.0));
}
