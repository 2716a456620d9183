#include "sky"

// The back wall of a cave: three coats of ink from above, whose lower edges fray into flat strokes of mist.
// Returns the darkness of the wall at this pixel, from 0 to about 1. low: how many units farther down the wall reaches.
float wall(float low) {
    vec2 p = place + 5.0 * (vec2(sway(place * 0.07 + seed), sway(place * 0.09 - seed)) - 0.5);
    float hair = streaks(place + vec2(0.0, 2.6 * noise(place * vec2(0.06, 0.02) + seed)));
    float down = place.y - 14.9 + low + 9.0 * noise(vec2(p.x * 0.075, p.y * 0.05 + seed)), full = down + 1.2 + 9.0 * hair;
    float coats = 0.45 * smoothstep(-0.2, 0.2, full) + 0.3 * smoothstep(1.4, 1.8, full) + 0.25 * smoothstep(3.4, 3.8, full);
    return coats * (0.16 + 0.022 * max(down, 0.0) + 0.14 * sway(p * 0.12)) * (1.0 + 0.3 * hair) + 0.04 * grain();
}
