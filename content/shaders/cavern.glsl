#include "sky"

// The far wall of a cave: one wet wash from above. Here it has dried with a tide line, there it sank into the paper. low: so much further down
// it reaches.
float wall(float low) {
    vec2 p = place + 5.0 * (vec2(sway(place * 0.07 + seed), sway(place * 0.09 - seed)) - 0.5);
    float down = place.y - 14.9 + low + 9.0 * noise(vec2(p.x * 0.075, p.y * 0.05 + seed)) + 2.2 * sway(p * 0.35) + 0.6 * sway(p * 1.7);
    float ran = smoothstep(0.25, 0.85, noise(vec2(place.x * 0.06 + place.y * 0.03, seed + 9.0))), ends = mix(0.07, 3.5, ran * ran);
    float deep = max(down, 0.0), laid = smoothstep(-ends, ends, down), tide = (1.0 - ran) * exp(-1.6 * deep);
    return laid * (0.13 + 0.022 * deep + 0.1 * tide + 0.14 * sway(p * 0.12)) + 0.04 * grain();
}
