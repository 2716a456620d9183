#include "sky"
#include "daylight"

// No sky at all, but the far wall of a cave. Where others have their sun, day falls in through a cleft.

// Two flat washes lie on the wall. Where each had dried before the next it has a border, which the hairs of the brush tore a little.
float wall() {
    float up = place.y + 8.0 * (sway(place * vec2(0.035, 0.07) + seed) - 0.5) + 1.5 * hairs(place * vec2(0.12, 2.0) + seed);
    float rim = exp(-2.5 * abs(up - 9.0)) + exp(-2.5 * abs(up - 15.5));
    return 0.05 + 0.32 * smoothstep(8.9, 9.1, up) + 0.3 * smoothstep(15.4, 15.6, up) + 0.04 * rim + 0.05 * grain();
}

void main() {
    vec2 p = place - disc.xy;
    float falls = disc.w * bare(p.x + 0.3 * p.y, p.y, disc.z * (1.0 + 0.04 * max(10.0 - p.y, 0.0)), seed);
    float strong = mix(0.35 * smoothstep(-20.0, -6.0, p.y), 1.0, smoothstep(-5.0, 6.0, p.y));
    colour = vec4(mix(mix(paper, above, wall() * (1.0 - falls)), discTone, falls * strong), 1.0);
}
