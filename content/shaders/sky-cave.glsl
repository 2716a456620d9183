#include "sky"

// No sky at all, but rock. Where others have their sun it has burst from above, and day falls in through the cleft.
const float breadth = 0.1; // of its planes: so many in one unit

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
        float own = seed + 17.0 * i, x = place.x + 0.9 * jagged(place.y * 0.4, own + 1.0) + 0.4 * jagged(place.y * 1.3, own + 2.0);
        float off = (side + 1.4 * (jagged(x * 0.5 + own, 7.0) - 0.5)) / (disc.z * (1.0 + 0.55 * i));
        float lower = 14.0 + 3.0 * i + (11.0 + 5.0 * i) * exp(-off * off) + 8.0 * (jagged(x * breadth + own, 3.0) - 0.4)
            + 2.8 * (jagged(x * 0.31 + own, 3.0) - 0.5) + 0.4 * jagged(x * 1.3 + own, 3.0);
        float up = place.y - lower, press = noise(vec2(x * 0.22, own));
        float body = smoothstep(0.0, max(0.08, 1.5 * fwidth(up)), up)
            * mix(smoothstep(-1.0, 5.0, up), 1.0, smoothstep(0.25, 0.5, press)); // its edge is lost here and there
        if (body <= 0.0) continue;
        // Where its edge turns a ridge runs up, and parts a plane that looks to the light from one that doesn't: there the brush ran dry.
        float fall = (x + 0.3 * up) * breadth, hair = hairs(vec2(fall * 45.0 + own, up * 0.16));
        float at = fall + own + 0.06 * (noise(vec2(up * 0.5, own)) - 0.5) + 0.2 * hair * smoothstep(0.0, 4.0, up);
        float plane = floor(at), rises = hash(vec2(plane + 1.0, 3.0)) - hash(vec2(plane, 3.0));
        float dark = smoothstep(0.1, -0.1, rises * -sign(side));
        vec2 fold = folds(fall * 1.7, vec2(x, place.y), up / 16.0, own);
        float density = 0.2 + 0.8 * dark + 0.07 * up + 0.9 * fold.x * (0.5 + 0.5 * dark) + 1.2 * fold.y
            + 0.2 * hair + 0.9 * smoothstep(0.35, 0.65, press) * exp(-up * 6.0);
        vec3 lit = mix(mix(paper, above, 0.55 + 0.35 * wash), discTone, 0.4 * exp(-abs(side) / disc.z * 0.7));
        tone = mix(tone, mix(lit, ink, 1.0 - exp(-density * (0.4 + 0.45 * i))), body);
    }
    colour = vec4(tone, 1.0);
}
