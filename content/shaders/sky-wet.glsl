#include "sky"

// Washes that are laid from above on wet paper run into clouds: how much of them lies here, up to 1. Where that had begun to dry they have a border.
float blooms() {
    vec2 p = place * vec2(0.03, 0.05) + 9.0 * seed;
    float drift = cloud(p + 1.7 * vec2(cloud(p + 3.1), cloud(p + 7.7))), frayed = 0.07 * (cloud(place * vec2(0.5, 0.8)) - 0.5), laid = 0.0;
    for (float i = 0.0; i < 3.0; i++) {
        float within = (place.y - 9.0 - 7.0 * i) / 26.0 + 1.5 * (drift - 0.5) + 0.5 * (noise(p * 2.0 + 5.0 * i) - 0.5);
        float dry = smoothstep(0.4, 0.7, noise(p * 2.6 + 3.0 * i)), ends = mix(0.1, 0.008, dry);
        float gathered = 0.25 * dry * smoothstep(0.05, 0.0, abs(within - 0.02)) + 0.5 * smoothstep(0.6, 0.0, within);
        laid += (1.0 - laid) * 0.42 * smoothstep(0.0, ends, within + frayed * dry) * (0.75 + gathered);
    }
    return laid * (1.0 + 0.15 * grain());
}

// The same sky as `sky-air`, on paper that was wet.
void main() { colour = vec4(lit(mix(paper, above, blooms())), 1.0); }
