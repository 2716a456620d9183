#include "ground"

// What holds the soil below bamboo: canes that creep from joint to joint, hair that hangs from them, and stones that are always wet.
float withStones(float ink, float i) {
    vec2 grid = vec2(5.2, 2.6) * (1.0 - 0.35 * i), bed = place / grid + 0.3 * i;
    bed.x += 0.41 * floor(bed.y);
    vec2 cell = floor(bed);
    float own = hash(cell + seed + 11.0 * i), size = (0.25 + 0.75 * own * own) * (1.0 - 0.35 * i);
    if (own < 0.42) return ink;
    vec2 away = (fract(bed) - 0.5 - 0.3 * (vec2(own, hash(cell + 4.0)) - 0.5)) * grid;
    float border = size - length(away * vec2(0.68, away.y < 0.0 ? 1.5 : 1.2)) - 0.22 * (noise(away * 1.6 + own * 90.0) - 0.5);
    float shade = smoothstep(-0.3, 0.8, (away.x * 0.6 - away.y * 1.3) / size + 0.5 * (noise(vec2(place.x * 1.1, place.y * 9.0)) - 0.5));
    float stone = 0.05 + 1.5 * shade * (0.5 + 0.5 * own) + 1.5 * joint(border, 0.25 + 0.7 * noise(away * 1.2 + own * 30.0));
    return mix(ink, stone, smoothstep(0.0, 0.05, border) * smoothstep(0.6, 1.2, depth));
}

float withCane(float ink, float i) {
    const float joints = 1.25; // from one to the next
    float run = uv.x + i * 37.0, there = smoothstep(0.4, 0.47, noise(vec2(run * 0.055, i * 5.0 + seed)));
    float toJoint = min(fract(run / joints), 1.0 - fract(run / joints)) * joints, thick = 0.2 - 0.035 * i + 0.05 * smoothstep(0.2, 0.0, toJoint);
    float off = depth - 0.8 - 1.25 * i - 1.6 * (noise(vec2(run * 0.13, i + seed)) - 0.5);
    float shade = 1.1 * smoothstep(-0.4, 1.0, off / thick + 0.6 * (noise(vec2(run * 1.2, off * 30.0)) - 0.5));
    ink = mix(ink, 0.05 + shade + 1.2 * joint(thick - abs(off), 0.6), smoothstep(thick, thick - 0.04, abs(off)) * there * smoothstep(0.02, 0.05, toJoint));

    float number = floor(run / joints + 0.5), aside = (run / joints - number) * joints, hangs = 0.3 + 1.5 * hash(vec2(number, i));
    if (off < thick || hangs < 0.7) return ink;
    for (float side = -1.0; side < 2.0; side++) {
        float hair = aside - side * 0.22 * sqrt(off) + 0.25 * (noise(vec2(depth * 1.7, number + side * 3.0)) - 0.5) * off;
        ink += there * 1.1 * smoothstep(0.04, 0.01, abs(hair)) * smoothstep(hangs, hangs * 0.3, off + 0.3 * abs(side));
    }
    return ink;
}

void main() {
    begin(torn);
    float ink = 0.7 * earth(depth);
    for (float i = 0.0; i < 2.0; i++) ink = withStones(ink, i);
    for (float i = 0.0; i < 3.0; i++) ink = withCane(ink, i);
    finish(ink, 0.0);
}
