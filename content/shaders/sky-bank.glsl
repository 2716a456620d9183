#include "sky"

// A bank of cloud that is nothing but paper: the wash was laid round it, and stands a little darker against its heads.
// Some are heaped up at the side, others drift far out over the land, long and high up.
void main() {
    float bank = seed + 0.37 * disc.x + 0.11 * disc.y; // places with the same seed have clouds of their own
    float own = hash(vec2(bank, 4.0)), summit = floor(3.6 * hash(vec2(bank, 6.0))), steep = 1.0 + 1.1 * hash(vec2(bank, 8.0));
    float drifts = smoothstep(0.4, 0.6, hash(vec2(bank, 18.0)));
    vec2 p = vec2(29.0 - 7.0 * drifts + place.x * away(), place.y - 5.0 - 3.0 * own - 3.5 * drifts) * mix(vec2(1.0), vec2(0.78, 1.45), drifts);
    p += 2.4 * (vec2(cloud(place * vec2(0.17, 0.24) + bank), cloud(place * vec2(0.17, 0.24) + bank + 40.0)) - 0.5);
    p += 1.1 * (vec2(cloud(place * vec2(0.5, 0.8) + bank), cloud(place * vec2(0.5, 0.8) + bank + 40.0)) - 0.5);
    float streaks = hairs(place * vec2(0.2, 3.2) + bank);
    vec3 tone = air();
    for (float rank = 0.0; rank < 2.0; rank++) {   // the far heads first
        float inside = -9.0, fold = 0.0;           // fold: the wash below a head, up to the next one
        float crisp = mix(2.2, 0.14, smoothstep(0.35, 0.65, cloud(rotated(place, 0.7) * 0.12 + bank + rank)));
        for (float i = 0.0; i < 7.0; i++) {
            float chance = hash(vec2(bank + rank, i * 3.7)), size = (5.0 - 0.42 * i) * (0.75 + 0.5 * chance) * (1.0 - 0.2 * rank);
            vec2 head = vec2(i * (5.6 - 0.3 * i) + 3.0 * rank - 1.0, (7.5 - steep * abs(i - summit)) * (0.7 + 0.5 * chance) - 3.4 * rank);
            vec2 from = (p - head) / (size * vec2(1.45, 1.0));
            float depth = (1.0 - length(from)) * size;
            if (depth <= inside - crisp) continue;
            fold = mix(fold, smoothstep(0.35, -0.75, from.y + 0.5 * from.x * away()), smoothstep(-crisp, crisp, depth - inside));
            inside = max(inside, depth);
        }
        float cover = smoothstep(0.0, crisp, inside) * smoothstep(-6.0, 5.0, p.y + 2.5 * rank);
        tone = mix(tone, ink, storm * 0.13 * exp(min(inside, 0.0) * 0.7) * smoothstep(-5.0, 4.0, p.y));
        float dried = smoothstep(1.2, 0.2, crisp) * exp(min(inside, 0.0) * 4.0) * smoothstep(0.15, 0.0, inside) * smoothstep(-3.0, 5.0, p.y);
        tone *= mix(vec3(1.0), above, 0.17 * dried);
        float laid = 0.6 * fold * smoothstep(0.3, 0.55, cloud(place * vec2(0.11, 0.4) + bank + rank) + 0.5 * streaks);
        tone = mix(tone, mix(mix(paper, vec3(1.0), 0.12), above, laid), cover * (0.35 + 0.2 * rank) * exp(-max(inside, 0.0) * 0.16));
    }
    finish(tone, 0.0);
}
