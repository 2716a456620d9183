#include "ground"

// What is a grove above is one plant below: canes that run through black soil, joint after joint, with fine roots at some of them.
// at: how deep; dim: how much of it the soil covers.
float withCane(float ink, float at, float dim) {
    const float apart = 2.1;
    float along = place.x / apart + 17.3 * at + 0.7 * noise(vec2(place.x * 0.25, at)), number = floor(along), part = fract(along);
    float there = smoothstep(0.36, 0.58, noise(vec2(along * 0.12, at + seed))); // it grows thin at both ends
    float beside = min(part, 1.0 - part) * apart, thick = there * (0.37 + 0.08 * smoothstep(0.2, 0.03, beside));
    float off = depth - at - 0.8 * mix(hash(vec2(number, at)), hash(vec2(number + 1.0, at)), part), under = off - thick;
    if (thick < 0.05) return ink;
    float own = hash(vec2(floor(along + 0.5), at + 4.0)), aside = part < 0.5 ? beside : -beside;
    for (float i = 0.0; i < 3.0; i++) {
        float reach = there * (2.2 * hash(vec2(own * 90.0, i)) - 0.7);
        float hair = aside - (i - 1.0) * (0.14 + 0.3 * under) - 0.5 * (noise(vec2(under * 1.5, own * 50.0 + i)) - 0.5);
        ink = mix(ink, 0.4 + dim, smoothstep(0.05, 0.02, abs(hair) + 0.04 * under / reach) * step(-0.1, under) * step(under, reach));
    }
    float cane = dim + wash(off > 0.2 * thick ? 0.6 : 0.0) + 1.4 * joint(beside, 0.43) + 0.5 * joint(abs(beside - 0.1), 0.4);
    return mix(ink, cane + 1.2 * joint(thick - abs(off), 0.5), smoothstep(0.0, 0.03, thick - abs(off)));
}

void main() {
    begin(torn);
    float clay = 3.1 + 1.3 * noise(vec2(place.x * 0.1, seed)) + 0.3 * noise(vec2(place.x * 0.9, seed)) - depth;
    float ink = wash(clay > 0.0 ? 0.9 : 0.5) + 0.9 * joint(abs(clay), 0.6);
    finish(withCane(withCane(ink, 2.4, 0.25), 0.9, 0.0));
}
