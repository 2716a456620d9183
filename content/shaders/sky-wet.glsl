#include "sky"

// Returns the density of three broad clouds that the wind has drawn out, from 0 to about 1. Each has three layers of streaks, and each layer is
// smaller than the one below it.
float clouds() {
    vec2 wind = rotated(place, 0.12 * away());
    wind.y += 2.4 * noise(wind * vec2(0.045, 0.03) + seed);
    vec2 p = wind * vec2(0.026, 0.075) + 9.0 * seed;
    float hair = streaks(wind);
    float pits = grain(), drift = cloud(p + 1.5 * vec2(sway(p + 3.1), sway(p + 7.7))), laid = 0.0;
    for (float i = 0.0; i < 3.0; i++) {
        vec2 own = p + vec2(3.7, 8.3) * i;
        float slope = 0.02 * (hash(vec2(seed, i + 2.0)) - 0.5);
        float within = (place.y - 9.5 - 6.0 * i) / 26.0 + slope * place.x + 1.1 * (drift - 0.5) + 0.9 * (sway(own * vec2(1.7, 0.8)) - 0.5);
        float full = within + 0.34 * hair + 0.04 * pits;
        float soft = max(0.01, fwidth(full)); // no edge is sharper than a pixel
        vec3 coats = clamp((full - vec3(0.06, 0.12, 0.2)) / (2.0 * soft) + 0.5, 0.0, 1.0);
        laid += (1.0 - laid) * 0.42 * dot(coats, vec3(0.45, 0.3, 0.25)) * (0.8 + 0.9 * (drift - 0.35));
    }
    return laid * (1.0 + 0.2 * hair + 0.05 * pits);
}

// Like `sky-air`, but with clouds.
void main() { colour = vec4(lit(mix(paper, above, clouds())), 1.0); }
