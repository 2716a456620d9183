#include "ground"

// Where old trees stand close: their roots hold each other, thick below the line and ever finer.
float withRoots(float ink, float every, float thick) {
    vec2 p = vec2(place.x / every, depth / every * 1.25);
    p += 0.55 * vec2(noise(p * 1.1 + seed), noise(p * 0.9 + 9.0));
    float field = noise(p + every) - 0.5, slope = length(vec2(dFdx(field), dFdy(field))) / max(length(vec2(dFdx(place.x), dFdy(place.y))), 1e-5);
    float off = field / max(slope, 0.12), wide = thick * exp(-0.28 * depth) * (0.6 + 0.8 * noise(place * 0.4)), root = smoothstep(wide, wide - 0.05, abs(off)) * smoothstep(0.2, 0.5, depth);
    float bark = noise(vec2(off * 16.0, (place.x + place.y) * 0.7));
    return mix(ink, 0.15 + 1.2 * smoothstep(-0.6, 0.9, off / wide) * (0.5 + 0.6 * bark) + 1.5 * joint(wide - abs(off), 0.6), root);
}

void main() {
    begin(torn);
    float ink = 0.75 * earth(depth) + 0.5 * exp(-depth * 0.8) * hairs();
    finish(withRoots(withRoots(ink, 3.1, 0.13), 6.5, 0.42), 0.0);
}
