#include "sky"

// Washes that are laid from above on wet paper run into long clouds, as the wind goes: how much of them lies here, up to 1. Below, where the paper had
// begun to dry, they are torn; above they are lost.
float blooms() {
    vec2 p = place * vec2(0.021, 0.06) + 9.0 * seed;
    float drift = sway(p + vec2(0.9, 0.5) * vec2(sway(p + 3.1), sway(p + 7.7))), laid = 0.0;
    float frayed = 0.1 * (cloud(place * vec2(0.22, 1.1)) - 0.5);
    for (float i = 0.0; i < 3.0; i++) {
        float within = (place.y - 5.0 - 7.0 * i) / 26.0 + 1.8 * (drift - 0.5) + 0.5 * (noise(p * 2.0 + 5.0 * i) - 0.5);
        float dry = smoothstep(-0.06, -0.01, dFdy(within) / dFdy(place.y)), ends = mix(0.14, 0.008, dry);
        float gathered = 0.25 * dry * smoothstep(0.05, 0.0, abs(within - 0.02)) + 0.5 * smoothstep(0.6, 0.0, within);
        laid += (1.0 - laid) * 0.42 * smoothstep(0.0, ends, within + frayed * dry) * (0.75 + gathered);
    }
    return laid * (1.0 + 0.15 * grain());
}

// The same sky as `sky-air`, on paper that was wet.
void main() { colour = vec4(lit(mix(paper, above, blooms())), 1.0); }
