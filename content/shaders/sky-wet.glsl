#include "sky"

// Three broad washes on wet paper, pulled with the wind: how much of them lies here, up to 1. Water has softened one part of their borders.
// On another the brush had run dry, and its hairs have drawn them out into wisps.
float blooms() {
    vec2 wind = rotated(place, 0.12 * away());
    wind.y += 2.4 * noise(wind * vec2(0.045, 0.03) + seed);
    vec2 p = wind * vec2(0.02, 0.075) + 9.0 * seed;
    float hair = 0.45 * noise(wind * vec2(0.03, 0.6) + seed) + 0.3 * noise(wind * vec2(0.05, 2.3) + 4.0) + 0.25 * noise(wind * vec2(0.1, 8.0)) - 0.5;
    float drift = cloud(p + 0.9 * vec2(sway(p + 3.1), sway(p + 7.7))), laid = 0.0;
    for (float i = 0.0; i < 3.0; i++) {
        vec2 own = p + vec2(3.7, 8.3) * i;
        float within = (place.y - 9.5 - 6.0 * i) / 26.0 + 0.8 * (drift - 0.5) + 1.05 * (sway(own * vec2(1.9, 0.8)) - 0.5);
        float dry = smoothstep(0.4, 0.65, noise(own * vec2(2.3, 1.1) + 3.0));
        float gathered = 0.45 * smoothstep(0.6, 0.0, within) * smoothstep(-0.1, 0.12, within);
        laid += (1.0 - laid) * 0.42 * smoothstep(0.0, mix(0.2, 0.05, dry), within + 0.5 * dry * hair) * (0.75 + gathered);
    }
    return laid * (1.0 + 0.15 * grain());
}

// The same sky as `sky-air`, on paper that was wet.
void main() { colour = vec4(lit(mix(paper, above, blooms())), 1.0); }
