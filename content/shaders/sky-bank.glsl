#include "sky"

// A bank of cloud that is nothing but paper: the wash was laid round it, and stands a little darker against its heads.
void main() {
    float own = hash(vec2(seed, 4.0)), side = away(), summit = floor(3.6 * hash(vec2(seed, 6.0))), steep = 1.0 + 1.1 * hash(vec2(seed, 8.0));
    vec2 p = vec2(28.0 + place.x * side, place.y - 5.0 - 3.0 * own);
    p += 1.6 * (vec2(cloud(place * 0.2 + seed), cloud(place * 0.2 + seed + 40.0)) - 0.5);
    vec3 tone = air();
    for (float rank = 0.0; rank < 2.0; rank++) {   // the far heads first
        float inside = -9.0;
        for (float i = 0.0; i < 7.0; i++) {
            float chance = hash(vec2(seed + rank, i * 3.7)), size = (5.0 - 0.42 * i) * (0.75 + 0.5 * chance) * (1.0 - 0.2 * rank);
            vec2 head = vec2(i * (5.6 - 0.3 * i) + 3.0 * rank - 1.0, (7.5 - steep * abs(i - summit)) * (0.7 + 0.5 * chance) - 3.4 * rank);
            vec2 from = (p - head) / (size * vec2(1.45, 1.0));
            float far = length(from);
            if ((1.13 - far) * size <= inside) continue; // however it swells here, another head lies before it
            float turn = atan(from.y, from.x);
            float swells = 0.16 * abs(sin(turn * (2.0 + 2.0 * chance) + 9.0 * chance)) + 0.07 * abs(sin(turn * 7.0 + 5.0 * chance));
            inside = max(inside, (0.9 + swells - far) * size);
        }
        float crisp = mix(1.6, 0.16, smoothstep(0.3, 0.7, noise(place * 0.17 + seed + rank)));
        float cover = smoothstep(0.0, crisp, inside) * smoothstep(-6.0, 5.0, p.y + 2.5 * rank);
        tone = mix(tone, ink, storm * 0.13 * exp(min(inside, 0.0) * 0.7) * smoothstep(-5.0, 4.0, p.y));
        tone = mix(tone, mix(paper, vec3(1.0), 0.12), cover * (0.35 + 0.2 * rank) * exp(-max(inside, 0.0) * 0.16));
    }
    finish(tone, 0.0);
}
