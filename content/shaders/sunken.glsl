#include "ground"

// What lies half sunk in the rock below a floor: light from above dries on its upper side, and its lower one is lost in the dark.

// One more pull of the brush. Here and there a thread of ink parts it from what was drawn before.
// high: from -1 at its lower border to 1 at its upper one.
float over(float drawn, float inside, float high, float load, vec2 hair) {
    if (inside < -0.3) return drawn;
    inside -= 0.1 * noise(1.4 * below) + 0.03 * noise(5.0 * below); // no hand is so sure
    float dry = bristles(hair), lit = 0.5 + 0.1 * clamp(high, -1.0, 1.0) + 0.36 * leaves(0.8 * high + 0.25 - dry);
    return mix(drawn, sharp(inside) * lit * leaves(load + min(high, 0.0) - dry), sharp(inside + 0.3 * noise(0.6 * below) - 0.05));
}

// Earth was painted over it in some places. Nothing is left of it below what a fight shows.
void sink(float drawn) {
    float clear = 2.0 * noise(below * vec2(0.11, 0.2) + seed) + 0.6 - 0.06 * depth;
    float lost = smoothstep(2.6, 5.4, depth + 1.6 * noise(0.5 * below) - 0.8);
    hush = 0.85;
    float light = drawn * leaves(clear - bristles(0.6 * below)) * clamp(clear, 0.3, 1.0) * (1.0 - lost);
    light *= (1.0 - floats) * smoothstep(2.0, 7.0, ends); // nothing ends with the ground
    float body = 0.6 + (2.2 - 0.3 * depth) * (1.0 - light); // no rock shows through it
    finish(mix(rock(), body, smoothstep(0.0, 0.2, light)), true);
}
