#include "ground"

// Earth that people live on: dark as deep as they have dug, and loam below it, full of the stones that every field bears anew.
float withStone(float ink, vec2 p, float own) {
    float border = 0.42 - length(p * vec2(0.7, 1.2)) + 0.16 * (noise(p * 2.2 + own * 40.0) - 0.5);
    float shade = smoothstep(-0.35, 0.5, 0.5 * p.x + p.y + 0.4 * (hairs() - 0.5));
    return mix(ink, 0.06 + 0.85 * shade + 1.2 * joint(border, 0.4 + 0.4 * own), smoothstep(0.0, 0.04, border));
}

float loam(float depth) {
    float clump = clumps(15.0), dug = 0.7 + 1.7 * cloud(vec2(uv.x * 0.13, seed)) + 0.4 * noise(vec2(uv.x * 0.9, 3.0));
    float soil = smoothstep(0.3, -0.2, depth - dug + 0.3 * hairs());
    float roots = strokes(vec2(uv.x + 0.4 * noise(vec2(depth, uv.x * 0.3)), depth), vec2(0.6, 0.035), 1.45, 0.15 + 0.5 * clump) * exp(-0.45 * depth);
    float ink = 0.06 + soil * (0.3 + 0.75 * clump) * (0.45 + 0.7 * hairs()) + 0.9 * roots;
    for (float i = 0.0; i < 2.0; i++) {
        float size = 1.5 - 0.8 * i;
        vec2 bed = vec2(uv.x, depth) / (vec2(1.5, 0.95) * size) + i * 0.4;
        bed.x += 0.37 * floor(bed.y);
        float own = hash(floor(bed) + seed + 9.0 * i), crowd = smoothstep(0.45, 0.75, noise(floor(bed) * size * vec2(0.16, 0.3) + seed));
        if (own > 0.04 + 0.75 * crowd || floor(bed.y) < 1.0) continue;
        ink = withStone(ink, rotated((fract(bed) - 0.5) * vec2(1.5, 0.95), 0.5 * (own - 0.3)) / (0.65 + 0.5 * fract(own * 17.0)), own);
    }
    return ink;
}

void main() {
    begin(torn);
    float ink = loam(depth + tint.w * smoothstep(0.0, 2.5, depth));
    float bare = smoothstep(3.6, 1.2, ends + 1.4 * (cloud(place * 0.5) - 0.5)) * smoothstep(0.1, 1.4, depth); // where it breaks off
    finish(bare > 0.0 ? mix(ink, rock(depth), bare) : ink, 0.0);
}
