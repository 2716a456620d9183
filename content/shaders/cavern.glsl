#include "sky"

// Two flat washes lie on the wall. Where each had dried before the next it has a border, which the hairs of the brush tore a little.
float wall() {
    float up = place.y + 8.0 * (sway(place * vec2(0.035, 0.07) + seed) - 0.5) + 1.5 * hairs(place * vec2(0.12, 2.0) + seed);
    float rim = exp(-2.5 * abs(up - 9.0)) + exp(-2.5 * abs(up - 15.5));
    return 0.05 + 0.32 * smoothstep(8.9, 9.1, up) + 0.3 * smoothstep(15.4, 15.6, up) + 0.04 * rim + 0.05 * grain();
}
