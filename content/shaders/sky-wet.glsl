#include "sky"

// Three broad washes that run on wet paper, with the wind: how much of them lies here, up to 1. Water has taken nearly all of their borders, and
// pools in them. Here and there a brush that had run dry touched one, never before sun or moon.
float blooms() {
    vec2 wind = rotated(place, 0.12 * away());
    wind.y += 2.4 * noise(wind * vec2(0.045, 0.03) + seed);
    vec2 p = wind * vec2(0.026, 0.075) + 9.0 * seed;
    float hair = 0.62 * noise(wind * vec2(0.05, 0.7) + seed) + 0.38 * noise(wind * vec2(0.12, 2.6) + 4.0) - 0.5;
    float drift = cloud(p + 1.5 * vec2(sway(p + 3.1), sway(p + 7.7))), pooled = 0.72 + 0.9 * (drift - 0.35), laid = 0.0;
    float free = disc.w > 0.0 ? smoothstep(1.3, 2.4, length(place - disc.xy) / disc.z) : 1.0;
    for (float i = 0.0; i < 3.0; i++) {
        vec2 own = p + vec2(3.7, 8.3) * i;
        float slope = 0.02 * (hash(vec2(seed, i + 2.0)) - 0.5);
        float within = (place.y - 9.5 - 6.0 * i) / 26.0 + slope * place.x + 1.1 * (drift - 0.5) + 0.9 * (sway(own * vec2(1.7, 0.8)) - 0.5);
        float dry = free * smoothstep(0.55, 0.78, noise(own * vec2(2.3, 1.1) + 3.0));
        float wet = smoothstep(0.0, mix(0.24, 0.1, dry), within + 0.32 * dry * hair);
        laid += (1.0 - laid) * 0.42 * wet * (pooled + 0.35 * smoothstep(0.5, 0.0, within));
    }
    return laid * (1.0 + 0.05 * grain());
}

// The same sky as `sky-air`, on paper that was wet.
void main() { colour = vec4(lit(mix(paper, above, blooms())), 1.0); }
