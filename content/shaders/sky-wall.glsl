#include "sky"

// No sky, but the back wall of a hall: plaster that darkens towards the ceiling. Water has run down from there and left a border where it dried.
void main() {
    float up = clamp((place.y - 1.0) / 25.0, 0.0, 1.0), laid = up * (0.55 + 0.4 * up);
    laid += 0.1 * (sway(place * vec2(0.09, 0.13) + seed) - 0.5) + 0.06 * hairs(rotated(place, 0.1) * vec2(0.16, 2.4) + seed);
    for (float i = 0.0; i < 2.0; i++) {
        float own = seed + i * 5.3, x = place.x + 1.4 * noise(place * vec2(0.5, 0.24) + own);
        float run = smoothstep(0.42, 0.85, noise(vec2(x * 0.28, own))) * (5.0 + 13.0 * noise(vec2(x * 0.09, own + 3.0)));
        float above = place.y - 27.0 + run * (0.85 + 0.3 * noise(vec2(x * 0.9, own + 6.0)));
        laid += smoothstep(0.0, 0.6, above) * (0.025 + 0.035 * exp(-max(above, 0.0) * 1.2));
    }
    colour = vec4(lit(mix(paper, above, clamp(laid * (1.0 + 0.12 * grain()), 0.0, 1.0))), 1.0);
}
