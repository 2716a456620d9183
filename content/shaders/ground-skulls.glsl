#include "ground"

// Below a sill of black stone those who waited too long, fallen over each other. The dark between them is what is left of the others.
const float sill = 0.85;

float blackStone() {
    Fold slab = foldAt(uv.x, 4.4);
    float edges = 1.3 * joint(border(slab), 0.7) + 1.5 * joint(sill - depth, 0.9) - 0.6 * joint(abs(depth - 0.3), 0.5 * noise(vec2(uv.x * 0.6, 4.0)));
    return 0.7 + 0.9 * slab.own * hairs() + edges;
}

// own and other: two numbers that make it a certain one. It looks a little to one side, and may have lost its jaw.
float withSkull(float ink, vec2 p, float own, float other) {
    float aside = abs(p.x + 0.22 * (own - 0.4));
    float crown = 0.55 - length(vec2(p.x, (p.y + 0.1) * 1.08)), jaw = min(0.27 - abs(p.x) - 0.15 * p.y, (other > 0.45 ? 0.56 : 0.34) - p.y);
    float border = max(crown, min(jaw, p.y + 0.3)) + 0.05 * (noise(vec2(aside, p.y) * 5.0 + own * 40.0) - 0.5);
    float eye = 0.16 - length(vec2(aside - 0.2, (p.y - 0.06) * (1.0 + 0.5 * aside))), nose = 0.08 - length(vec2(aside * 1.5, (p.y - 0.26) * 0.7));
    float shade = 0.9 * smoothstep(-0.25, 0.6, p.x + p.y * 0.8 + 0.5 * (hairs() - 0.5)), teeth = joint(abs(fract(aside * 6.0) - 0.5) / 6.0, 0.5 * step(0.4, p.y));
    return mix(ink, 0.12 + shade + 2.4 * smoothstep(-0.01, 0.05, max(eye, nose)) + 1.2 * teeth + 1.4 * joint(border, 0.6), smoothstep(0.0, 0.04, border));
}

float skulls() {
    const vec2 grid = vec2(1.75, 1.5);
    float ink = 1.5 + 0.7 * hairs();
    for (float i = 0.0; i < 3.0; i++) { // those behind first
        vec2 bed = vec2(place.x, level - sill - 0.1 - place.y) / grid + i * vec2(0.37, 0.34), cell = floor(bed);
        float own = hash(cell + seed + 7.0 * i), other = hash(cell + 5.3 + i), crowd = smoothstep(0.3, 0.5, noise(cell * vec2(0.2, 0.15) + seed));
        if (own > 0.15 + 0.65 * crowd || cell.y < 0.0) continue;
        vec2 p = (fract(bed) - 0.5) * grid + 0.16 * (vec2(other, own) - 0.5);
        ink = withSkull(ink, rotated(p, 1.7 * (other - 0.5)) / (0.7 + 0.32 * other), own, other);
    }
    return ink;
}

void main() {
    begin(laid);
    finish(depth < sill ? blackStone() : skulls(), 0.0);
}
