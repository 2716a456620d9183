#include "sky"

// No sky at all, but rock. Where others have their sun it has burst from above, and day falls in through the cleft.
void main() {
    vec2 p = place - disc.xy;
    float wash = coats();
    float side = p.x + 0.3 * p.y, wide = disc.z * (1.0 + 0.04 * max(10.0 - p.y, 0.0));
    float parted = 0.25 * (noise(vec2(side / wide * 5.0, 2.0)) - 0.5) + 0.3 * hairs(vec2(0.12 * p.y, side * 1.6));
    float falls = smoothstep(1.1, 0.5, abs(side) / wide + parted);
    vec3 tone = mix(mix(paper, above, wash * (1.0 - falls)), discTone,
        disc.w * falls * mix(0.35 * smoothstep(-20.0, -6.0, p.y), 1.0, smoothstep(-5.0, 8.0, p.y)));
    tone = mix(tone, discTone, disc.w * smoothstep(3.0, 8.0, p.y));   // beyond the rock it is day

    // The far wall first, then the near one, which hangs lower and leaves the cleft wider.
    for (float i = 0.0; i < 2.0; i++) {
        float x = place.x + 1.6 * (cloud(place * vec2(0.2, 0.3) + 9.0 * i) - 0.5) * 2.0, own = seed + 17.0 * i;
        float off = side / (disc.z * (1.0 + 0.55 * i)), cleft = (11.0 + 5.0 * i) * exp(-off * off);
        float lower = 13.5 + 3.0 * i + cleft + 8.0 * (jagged(x * 0.085 + own, 3.0) - 0.35) + 3.2 * (jagged(x * 0.29 + own, 3.0) - 0.5)
            + 1.1 * (jagged(x * 0.93 + own, 3.0) - 0.5) + 0.35 * jagged(x * 2.9 + own, 3.0);
        float up = place.y - lower, body = smoothstep(0.0, 0.1, up), press = noise(vec2(x * 0.3, own));
        if (body <= 0.0) continue;
        // Washes with a border each, and cuts with the side of the brush, down from the edge.
        float planes = 3.0 * cloud(rotated(vec2(x * 0.5, place.y * 0.22), 0.35) * 0.5 + own) + 0.12 * up;
        float washes = floor(planes) + smoothstep(0.4, 0.6, fract(planes));
        float cuts = strokes(vec2(x, place.y), vec2(1.7, 0.2), 1.25, 0.5) * exp(-max(up - 0.5, 0.0) * 0.3);
        float density = (0.2 + 0.22 * i) * washes + 0.5 * cuts * (0.4 + press) + 1.3 * press * exp(-up * 5.0);
        vec3 lit = mix(mix(paper, above, 0.55 + 0.35 * wash), discTone, 0.4 * exp(-abs(side) / disc.z * 0.7));
        tone = mix(tone, mix(lit, ink, 1.0 - exp(-density * (0.55 + 0.35 * i))), body);
    }
    colour = vec4(tone, 1.0);
}
