#include "sky"

// A bank of cloud that is nothing but paper: the wash was laid round it, and stands a little darker against its heads.
// Some are heaped up at the side, others drift far out over the land, long and high up.
void main() {
    float bank = seed + 0.37 * disc.x + 0.11 * disc.y; // places with the same seed have clouds of their own
    float own = hash(vec2(bank, 4.0)), summit = floor(3.6 * hash(vec2(bank, 6.0))), steep = 1.0 + 1.1 * hash(vec2(bank, 8.0));
    float drifts = smoothstep(0.4, 0.6, hash(vec2(bank, 18.0)));
    vec2 p = vec2(29.0 - 7.0 * drifts + place.x * away(), place.y - 5.0 - 3.0 * own - 3.5 * drifts) * mix(vec2(1.0), vec2(0.78, 1.45), drifts);
    p += 1.6 * (vec2(cloud(place * 0.2 + bank), cloud(place * 0.2 + bank + 40.0)) - 0.5);
    vec3 tone = air();
    for (float rank = 0.0; rank < 2.0; rank++) {   // the far heads first
        float inside = -9.0, fold = 0.0;           // fold: the wash below a head, up to the next one
        float crisp = mix(1.6, 0.16, smoothstep(0.3, 0.7, noise(place * 0.17 + bank + rank)));
        for (float i = 0.0; i < 7.0; i++) {
            float chance = hash(vec2(bank + rank, i * 3.7)), size = (5.0 - 0.42 * i) * (0.75 + 0.5 * chance) * (1.0 - 0.2 * rank);
            vec2 head = vec2(i * (5.6 - 0.3 * i) + 3.0 * rank - 1.0, (7.5 - steep * abs(i - summit)) * (0.7 + 0.5 * chance) - 3.4 * rank);
            vec2 from = (p - head) / (size * vec2(1.45, 1.0));
            float far = length(from);
            if ((1.13 - far) * size <= inside - crisp) continue; // however it swells here, another head lies before it
            float turn = atan(from.y, from.x);
            float swells = 0.16 * abs(sin(turn * (2.0 + 2.0 * chance) + 9.0 * chance)) + 0.07 * abs(sin(turn * 7.0 + 5.0 * chance));
            float depth = (0.9 + swells - far) * size;
            fold = mix(fold, smoothstep(0.35, -0.75, from.y + 0.5 * from.x * away()), smoothstep(-crisp, crisp, depth - inside));
            inside = max(inside, depth);
        }
        float cover = smoothstep(0.0, crisp, inside) * smoothstep(-6.0, 5.0, p.y + 2.5 * rank);
        tone = mix(tone, ink, storm * 0.13 * exp(min(inside, 0.0) * 0.7) * smoothstep(-5.0, 4.0, p.y));
        float laid = 0.55 * fold * smoothstep(0.25, 0.6, cloud(place * vec2(0.13, 0.4) + bank + rank));
        tone = mix(tone, mix(mix(paper, vec3(1.0), 0.12), above, laid), cover * (0.35 + 0.2 * rank) * exp(-max(inside, 0.0) * 0.16));
    }
    finish(tone, 0.0);
}
