#include "sky"

// One broad wet wash comes in from a corner, away from sun and moon, in two coats. It ran where the paper was wet, and dried to a border elsewhere.
float coat(vec2 p, vec2 reach, float own) {
    p += 7.0 * (vec2(cloud(place * 0.055 + own), cloud(place * 0.055 + own + 40.0)) - 0.5) + 5.0 * (vec2(cloud(place * 0.2 + own), cloud(place * 0.2 + own + 9.0)) - 0.5);
    float within = 1.0 - length(max(p, 0.0) / reach), wet = smoothstep(0.35, 0.65, noise(place * 0.07 + own));
    float pool = 0.9 * exp(-max(within, 0.0) * 34.0) * (1.0 - wet) + 0.25 * exp(-max(within, 0.0) * 7.0) * (1.0 - wet);
    return smoothstep(0.0, mix(0.02, 0.8, wet), within) * (0.75 + 0.5 * (cloud(place * vec2(0.06, 0.11) + own) - 0.5) + pool);
}

void main() {
    float own = hash(vec2(seed, 4.0)), other = hash(vec2(seed, 7.0));
    vec2 p = vec2(28.0 + place.x * away(), 26.0 - place.y);   // from the corner, inwards and down
    finish(air(), 0.26 * coat(p, vec2(44.0 + 12.0 * own, 13.0 + 7.0 * other), seed) + 0.2 * coat(p, vec2(24.0 + 9.0 * other, 8.0 + 5.0 * own), seed + 9.0));
}
