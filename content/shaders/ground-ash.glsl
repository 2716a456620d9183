#include "ground"

// A road that has burnt: ash in drifts, coals below it that still glimmer here and there, and earth that the heat has cracked.
float coals(float ash) {
    float hot = smoothstep(0.5, 0.75, noise(vec2(uv.x * 0.22, seed + 3.0))), ink = 1.9, open = 1.0;
    for (float i = 0.0; i < 3.0; i++) { // those behind first
        float size = 1.15 - 0.28 * i;
        vec2 bed = vec2(uv.x, depth) / (vec2(1.0, 0.72) * size) + vec2(0.37, 0.29) * i;
        bed.y += hash(vec2(floor(bed.x), i + seed)); // no two columns lie level
        float own = hash(floor(bed) + 5.0 * i);
        vec2 p = rotated((fract(bed) - 0.5) * vec2(1.0, 0.72), 1.2 * (own - 0.5));
        float border = 0.36 - length(p * vec2(0.8, 1.15)) + 0.12 * (noise(p * 5.0 + own * 30.0) - 0.5), body = smoothstep(0.0, 0.04, border);
        ink = mix(ink, 0.7 + 1.0 * smoothstep(-0.3, 0.3, 0.5 * p.x + p.y) + 0.5 * hairs() + joint(border, 0.6), body);
        open *= 1.0 - body;
    }
    glow = 0.9 * hot * open * smoothstep(0.0, 0.4, depth - ash);
    return ink * (1.0 - glow);
}

float baked(float below, float clump) {
    float x = uv.x + 0.5 * (noise(vec2(uv.x * 0.6, below * 1.3)) - 0.5);
    Fold wide = foldAt(x, 3.4), fine = foldAt(x + 19.0, 1.3);
    float cracks = joint(border(wide), (0.5 + 0.5 * wide.own) * exp(-0.25 * below)) + 0.6 * joint(border(fine), clump * fine.own * exp(-0.8 * below));
    return 0.06 + 0.8 * exp(-1.3 * below) * (0.4 + 0.8 * hairs()) + 0.35 * clump * wide.own * hairs() + 1.3 * cracks;
}

void main() {
    begin(torn);
    float clump = clumps(12.0), ash = 0.35 + 0.7 * cloud(vec2(uv.x * 0.23, seed));
    float coal = ash + 1.7 * smoothstep(0.3, 0.7, noise(vec2(uv.x * 0.12, seed + 5.0)));
    coal += 0.25 * (noise(vec2(uv.x * 1.6, 2.0)) - 0.5);
    float ink = depth < ash ? 0.05 + 0.35 * hairs() * smoothstep(0.2, ash, depth) : depth < coal ? coals(ash) : baked(depth - max(ash, coal), clump);
    finish(ink);
}
