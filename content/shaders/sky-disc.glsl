#include "sky"

// x: how far a shadow has moved off the disc, in radii; 0 for no shadow. y: how much of the disc is behind a cloud, from 0 to 1. z: 1 if the disc is
// painted with a brush.
uniform vec3 discForm;

const vec3 fire = vec3(1.0, 0.86, 0.62);

// The sun or the moon, as a disc of pigment. In the functions below, from is the offset from its middle, and away the distance from there, with the
// irregularity of a circle drawn by hand. Both are in radii. deep: 1 for strong colours, which alone show brush strokes.

// Returns where the disc is filled, from 0 to 1. Its edge is sharp if it is painted with a brush, and ragged otherwise. Bristles part where the
// stroke ends.
float filled(vec2 from, float away, float deep) {
    float ran = (1.0 - discForm.z) * smoothstep(0.45, 0.85, noise(from * 0.9 + seed + 5.0));
    vec2 pulled = rotated(from, seed * 2.4);
    deep *= step(0.85, hash(vec2(seed, 2.0))); // some discs were painted with a full brush and show no bristles
    float bristles = 0.6 * noise(vec2(pulled.x * 2.5, pulled.y * 32.0 + seed)) + 0.4 * cloud(place * 2.6);
    float spent = smoothstep(0.3, 1.0, pulled.x) * smoothstep(0.5, 1.0, away);
    float within = smoothstep(1.0 + 0.05 * ran, 1.0 - 0.1 / disc.z - 0.12 * ran, away);
    return within * (1.0 - 0.8 * deep * smoothstep(-0.12, 0.12, 0.5 * spent - bristles));
}

// Returns the opacity of the pigment, from 0 to about 1. A painted disc has a few dry streaks.
float laid(vec2 from) {
    if (discForm.z == 0.0) return 0.86 + 0.2 * cloud(place * 1.3);
    return 1.0 - 0.14 * smoothstep(0.02, 0.14, streaks(rotated(from, 0.12 * away()) * vec2(12.0, 3.0) + seed));
}

// Returns the colour of the disc. The pigment is denser at the lower right and along the edge. glow: colour of its thin parts.
vec3 pigment(vec2 from, float away, float deep, vec3 glow) {
    float sunk = 0.5 - 0.45 * from.y + 0.25 * from.x + 0.9 * (cloud(from * 1.1 + seed) - 0.5) + 0.1 * (cloud(from * 6.0) - 0.5);
    float second = smoothstep(0.0, mix(0.03, 0.5, smoothstep(0.4, 0.65, noise(from * 1.2 + seed))), sunk - 0.55);
    float rim = smoothstep(0.95, 0.985, away) * smoothstep(0.3, 0.6, noise(from * 1.6 + seed));
    float thick = 0.45 * smoothstep(0.0, 1.0, sunk) + 0.25 * second + 0.3 * rim + 0.2 * grain()
        + 0.35 * hairs(rotated(from, seed * 2.4) * vec2(1.2, 13.0) + seed);
    vec3 thin = mix(discTone, glow, 0.13 * deep);
    return mix(thin, discTone * mix(vec3(1.0), discTone, 0.45 * deep), clamp(thick, 0.0, 1.0)) * (1.0 - 0.1 * deep * rim);
}

// Returns the brightness of the disc by its shadow, which leaves a crescent. The rest is almost invisible.
float lightOf(vec2 from) {
    if (discForm.x == 0.0) return 1.0;
    vec2 shadow = vec2(-0.83 * discForm.x, 0.56 * abs(discForm.x));
    return mix(0.07, 1.0, smoothstep(1.0 - 0.1 / disc.z, 1.0, length(from - shadow)));
}

// Returns a long cloud over the disc, from 0 to 1: two broad strokes, one above the other.
float longCloud(vec2 from) {
    float along = (1.9 + from.x * away()) / 4.6, across = (from.y + 0.3 - 0.5 * along + 0.3 * along * along) / (0.2 * discForm.y);
    return max(stroke(along, across, seed), stroke(1.4 * along - 0.1, 2.0 * across + 2.3, seed + 5.0));
}

// Returns thin streaks of cloud over one side of the disc, from 0 to 1. Only a full disc without a cloud has them.
float streaksOfCloud(vec2 from) {
    float found = 0.0;
    if (discForm != vec3(0.0, 0.0, 1.0)) return found;
    for (float i = 0.0; i < 4.0; i++) {
        float own = hash(vec2(seed, i + 30.0)), other = hash(vec2(seed, i + 40.0));
        float along = (1.45 - 0.5 * other + from.x * away()) / (0.9 + 1.3 * own), middle = 0.1 * i * i - 0.55 + 0.1 * other + 0.14 * along;
        found = max(found, stroke(along, (from.y - middle) / ((0.025 + 0.06 * own) * smoothstep(-0.15, 0.5, along)), seed + 7.0 * i));
    }
    return found;
}

// Returns the fire round a dark disc, from 0 at a distance to above 1 at its edge.
float flames(vec2 from, float away) {
    vec2 ray = from / max(length(from), 0.001);
    float flare = 0.45 + 1.1 * noise(ray * 3.0 + 7.0) * noise(ray * 9.0 + 3.0), beyond = max(away - 0.985, 0.0);
    return exp(-beyond * 30.0) + flare * exp(-beyond * 4.0);
}

// A dark disc stands in front of the sun, whose fire is visible round it.
void main() {
    vec2 from = (place - disc.xy) / disc.z;
    float far = length(from) + (1.0 - discForm.z) * (0.02 * (noise(from * 1.1 + seed) - 0.5) + 0.012 * (cloud(place * 2.2) - 0.5));
    float dark = smoothstep(0.35, 0.15, discTone.r + discTone.g + discTone.b), deep = dark > 0.0 ? 0.0 : smoothstep(0.85, 0.6, discTone.b);
    float inside = filled(from, far, deep), cover = disc.w * min(inside * laid(from), 1.0) * lightOf(from);
    float burns = min(disc.w * dark * flames(from, far) * (1.0 - inside), 1.0);
    colour = vec4(mix(pigment(from, far, deep, mix(discTone, warm, 0.75)) * cover, fire, burns), mix(cover, 1.0, burns));
    colour = mix(colour, vec4(lit(mix(paper, above, 0.8)), 1.0), 0.5 * streaksOfCloud(from));
    if (discForm.y == 0.0) return;
    colour = mix(colour, vec4(lit(mix(paper, above, 0.55)), 1.0), longCloud(from) * mix(0.3, 0.9, smoothstep(1.3, 0.9, length(from))));
}
