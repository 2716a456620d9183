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
        ink = mix(ink, 0.7 + 1.0 * smoothstep(-0.3, 0.3, 0.5 * p.x + p.y) + 0.5 * wet() + joint(border, 0.6), body);
        open *= 1.0 - body;
    }
    glow = 0.9 * hot * open * smoothstep(0.0, 0.4, depth - ash);
    return ink * (1.0 - glow);
}

// It has cracked into plates; between some of them it still glows.
float baked(float below) {
    vec2 p = vec2(uv.x + 0.8 * noise(vec2(uv.x * 0.5, below)), below);
    Stone plate = stoneAt(p / vec2(5.2, 2.3));
    float gap = plate.inside - 0.03 * noise(p * 2.3) - 0.015 + 0.08 * max(0.8 - pressed, 0.0);
    float shaded = 2.3 * (plate.from.y - 0.3 * plate.from.x - 0.1 - 0.25 * plate.own);
    float whole = sharp(3.0 * gap);
    glow = 0.8 * (1.0 - whole) * smoothstep(0.5, 0.75, noise(vec2(uv.x * 0.17, seed + 8.0))) * smoothstep(0.0, -0.03, gap);
    return mix(1.2 * (1.0 - glow), washes(0.25 + 0.35 * plate.own, 0.55 + 0.35 * plate.own, shaded), whole);
}

void main() {
    begin(torn);
    float ash = 0.35 + 0.7 * cloud(vec2(uv.x * 0.23, seed));
    float coal = ash + 1.7 * smoothstep(0.3, 0.7, noise(vec2(uv.x * 0.12, seed + 5.0)));
    coal += 0.25 * (noise(vec2(uv.x * 1.6, 2.0)) - 0.5);
    float ink = depth < ash ? 0.05 + 0.35 * wet() * smoothstep(0.2, ash, depth) : depth < coal ? coals(ash) : baked(depth - max(ash, coal));
    finish(ink + joint(abs(depth - max(ash, coal)), 0.6));
}
