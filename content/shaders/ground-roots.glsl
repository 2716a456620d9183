#include "ground"

// What holds the soil below bamboo: one cane that creeps from joint to joint, and hair that hangs from it.
float withCane(float ink) {
    const float joints = 1.7; // from one to the next
    float run = uv.x / joints, there = smoothstep(0.42, 0.5, noise(vec2(uv.x * 0.05, seed))), toJoint = min(fract(run), 1.0 - fract(run)) * joints;
    float thick = (0.2 + 0.07 * smoothstep(0.3, 0.0, toJoint)) * there, off = depth - 1.5 - 1.8 * (noise(vec2(uv.x * 0.1, seed + 4.0)) - 0.5);
    float shade = 0.1 + 1.1 * smoothstep(-0.5, 1.0, off / max(thick, 0.01) + 0.6 * (hairs() - 0.5)) + 1.2 * joint(thick - abs(off), 0.55);
    ink = mix(ink, shade, smoothstep(thick, thick - 0.04, abs(off)) * step(0.01, thick) * smoothstep(0.02, 0.05, toJoint));

    float number = floor(run + 0.5), aside = (run - number) * joints, hangs = 0.2 + 1.9 * hash(vec2(number, seed));
    if (off < thick || hangs < 1.0) return ink;
    for (float side = -1.0; side < 2.0; side++) {
        float hair = aside - side * 0.25 * sqrt(off) + 0.25 * (noise(vec2(depth * 1.7, number + side * 3.0)) - 0.5) * off;
        ink += there * 0.9 * smoothstep(0.045, 0.01, abs(hair)) * smoothstep(hangs, hangs * 0.3, off + 0.3 * abs(side));
    }
    return ink;
}

void main() {
    begin(torn);
    finish(withCane(withBlocks(earth(depth), depth)), 0.0);
}
