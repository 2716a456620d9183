#include "ground"

// Below a sill of black stone those who waited too long, fallen over each other. The dark between them is what is left of the others.
const float sill = 0.85;

float blackStone() {
    Fold slab = foldAt(uv.x, slabs);
    float edges = 1.3 * joint(border(slab), 0.7) + 1.5 * joint(sill - depth, 0.9) - 0.6 * joint(abs(depth - 0.3), 0.5 * noise(vec2(uv.x * 0.6, 4.0)));
    return 0.7 + 0.9 * slab.own * hairs() + edges;
}

// It looks at us, or aside, or only its crown is left above the others. other: whether it has lost its jaw.
float withSkull(float ink, vec2 p, float own, float other) {
    bool aside = own < 0.35, buried = own > 0.7;
    float x = aside ? p.x : abs(p.x + 0.1 * (other - 0.5)), lengthwise = aside ? 0.86 : 1.0;
    float crown = 0.55 - length(vec2(p.x * lengthwise, (p.y + 0.1) * 1.1)), jaw = min((aside ? 0.21 : 0.27) - abs(p.x - (aside ? 0.3 : 0.0)) - 0.15 * p.y, (other > 0.5 ? 0.56 : 0.36) - p.y);
    float border = max(crown, min(jaw, p.y + 0.3)) + 0.06 * (noise(p * 4.0 + own * 40.0) - 0.5);
    if (buried) border = min(border, 0.12 + 0.25 * (noise(vec2(p.x * 3.0, own * 50.0)) - 0.5) - p.y);
    float eye = 0.16 - length(vec2(x - (aside ? 0.34 : 0.2), (p.y - 0.06) * (1.0 + 0.5 * x))), nose = 0.08 - length(vec2((x - (aside ? 0.56 : 0.0)) * 1.4, (p.y - 0.26) * 0.7));
    float shade = 0.8 * smoothstep(-0.25, 0.6, p.x + p.y * 0.8 + 0.5 * (hairs() - 0.5)), teeth = joint(abs(fract(x * 6.0) - 0.5) / 6.0, 0.5 * step(0.4, p.y));
    return mix(ink, 0.5 + shade + 1.5 * smoothstep(-0.01, 0.05, max(eye, nose)) + 0.8 * teeth + 1.2 * joint(border, 0.6), smoothstep(0.0, 0.05, border));
}

// Heaps with dark between them: the small ones have rolled to the front.
float skulls() {
    float ink = 1.6 + 0.5 * hairs();
    for (float i = 0.0; i < 3.0; i++) {
        float size = 1.6 - 0.45 * i;
        vec2 bed = vec2(place.x, level - sill - place.y) / (1.22 * size) + vec2(0.37 * i, 0.0);
        float slipped = hash(vec2(floor(bed.x), i + seed)); // no two columns lie level
        bed.y += slipped;
        vec2 cell = floor(bed), middle = (cell + 0.5 - vec2(0.37 * i, slipped)) * 1.22 * size;
        float own = hash(cell + seed + 7.0 * i), other = hash(cell + 5.3 + i), heap = 5.5 - 5.5 * smoothstep(0.1, 0.75, noise(vec2(middle.x * 0.13 + seed, 3.0)));
        if (middle.y < 1.0 + heap || other < 0.12 * i) continue;
        ink = withSkull(ink, rotated((fract(bed) - 0.5) * 1.22, 1.5 * (other - 0.5)), own, other);
    }
    return ink;
}

void main() {
    begin(laid);
    finish(depth < sill ? blackStone() : skulls(), 0.0);
}
