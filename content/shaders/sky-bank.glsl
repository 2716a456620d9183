#include "sky"

uniform vec4 bank;     // x, y of the middle of its foot, size, and how flat it is: 1 for one that is heaped up
uniform float heads;   // it consists of

// A bank of cloud that is nothing but paper: the wash was laid round it, and stands a little darker against its heads.
void over(vec3 tone, float amount) { colour = mix(colour, vec4(tone, 1.0), amount); }

void main() {
    vec2 p = (place - bank.xy) / bank.z * vec2(1.0, bank.w);
    p += 2.6 * (vec2(cloud(p * vec2(0.17, 0.24) + seed), cloud(p * vec2(0.17, 0.24) + seed + 40.0)) - 0.5);
    p += 1.5 * (vec2(cloud(p * vec2(0.45, 0.75) + seed), cloud(p * vec2(0.45, 0.75) + seed + 40.0)) - 0.5);
    float side = hash(vec2(seed, 4.0)) < 0.5 ? 1.0 : -1.0, summit = 1.2 * hash(vec2(seed, 6.0)) - 0.6;
    float streaks = hairs(rotated(place, 0.08) * vec2(0.14, 2.4) + seed), foot = smoothstep(-2.0, 5.0, p.y);
    colour = vec4(0.0);
    for (float rank = 0.0; rank < 2.0; rank++) {   // the far heads first
        float ran = mix(0.03, 0.3, noise(place * 0.11 + seed - rank)); // how far the washes ran into each other
        float inside = -9.0, fold = 0.0;           // fold: the wash below a head, up to the next one
        float crisp = mix(3.2, 0.25, smoothstep(0.4, 0.65, noise(rotated(place, 0.7) * 0.16 + seed + rank)));
        for (float i = 0.0; i < heads; i++) {
            float chance = hash(vec2(seed + rank, i * 3.7)), at = (2.0 * i + 1.0 + 0.7 * (chance - 0.5)) / heads - 1.0, low = abs(at - summit);
            float size = (5.6 - 2.0 * low) * (0.75 + 0.5 * chance) * (1.0 - 0.2 * rank);
            vec2 head = vec2(at * 2.3 * heads + 2.0 * rank, (6.5 - 4.5 * low) * (0.7 + 0.5 * chance) + 2.8 - 2.8 * rank);
            vec2 from = (p - head) / (size * vec2(1.45, 1.0));
            float depth = (1.0 - length(from)) * size;
            fold = mix(fold, smoothstep(0.35, -0.75, from.y + 0.5 * from.x * side), smoothstep(-crisp, crisp, depth - inside));
            inside = max(inside, depth);
        }
        float outside = min(inside, 0.0), dried = smoothstep(1.2, 0.2, crisp) * exp(outside * 4.0) * smoothstep(0.15, 0.0, inside);
        over(ink, foot * (storm * 0.13 * exp(outside * 0.7) * smoothstep(-9.0, -4.0, inside) + 0.03 * dried));
        float laid = 0.6 * fold * smoothstep(0.5 - ran, 0.5 + ran, sway(place * vec2(0.1, 0.3) + seed + rank) + 0.3 * streaks);
        float cover = smoothstep(0.0, crisp, inside) * smoothstep(-1.0, 6.0, p.y + 2.0 * rank);
        over(mix(mix(paper, vec3(1.0), 0.12), above, laid), cover * (0.35 + 0.2 * rank) * exp(-max(inside, 0.0) * 0.16));
    }
}
