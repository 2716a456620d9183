#include "ground"

// What is a grove above is one plant below: pale canes that run through black soil, joint after joint, with fine roots at each.
float withCane(float ink, float at, float number) {
    const float apart = 2.1;
    float along = place.x / apart + 7.3 * number + 0.7 * noise(vec2(place.x * 0.25, number)), joint0 = floor(along), part = fract(along);
    float off = depth - at - 0.7 * mix(hash(vec2(joint0, number)), hash(vec2(joint0 + 1.0, number)), part);
    float there = smoothstep(0.42, 0.5, noise(vec2(along * 0.16, number + seed))); // it ends in a point
    float beside = min(part, 1.0 - part) * apart, own = hash(vec2(floor(along + 0.5), number + 4.0));
    float thick = there * (0.33 + 0.1 * smoothstep(0.2, 0.03, beside));
    if (thick < 0.05) return ink;
    float under = off - thick, side = part < 0.5 ? 1.0 : -1.0;
    for (float i = 0.0; i < 3.0; i++) {
        float reach = there * (0.3 + 1.3 * hash(vec2(own * 90.0, i))), aside = side * beside - (i - 1.0) * (0.14 + 0.35 * under) - 0.3 * (noise(vec2(under * 2.0, own * 50.0 + i)) - 0.5);
        ink = mix(ink, 0.25, smoothstep(0.05, 0.02, abs(aside) + 0.04 * under / reach) * step(-0.1, under) * step(under, reach));
    }
    float cane = 0.75 * wash(off > 0.3 * thick ? 0.6 : 0.0) + 1.4 * joint(beside, 0.43) + 0.5 * joint(abs(beside - 0.1), 0.4) + 1.2 * joint(thick - abs(off), 0.5);
    return mix(ink, cane, smoothstep(0.0, 0.03, thick - abs(off)));
}

void main() {
    begin(torn);
    float clay = 3.1 + 1.3 * noise(vec2(place.x * 0.1, seed)) + 0.3 * noise(vec2(place.x * 0.9, seed)) - depth;
    float ink = wash(clay > 0.0 ? 0.9 : 0.5) + 0.9 * joint(abs(clay), 0.6);
    finish(withCane(withCane(ink, 2.7, 1.0), 0.9, 2.0));
}
