// What all skies share: what a brush leaves on their paper, the light of sun or moon, and which side is free for what lies in them.
uniform vec3 above;
uniform vec4 disc;     // sun or moon: x, y, radius, strength
uniform vec3 discTone;
uniform float storm;   // how much ink the washes have

const vec3 warm = vec3(1.0, 0.93, 0.80);

// Processors that stand in for a graphics card work through every branch, and loops at least once: what is asked here costs all pixels of a sky.

// -0.5..0.5: what the hairs of a brush leave along x, and what sinks into the pits of the paper.
float hairs(vec2 p) { return 0.6 * noise(p) + 0.4 * noise(p * vec2(2.2, 2.9) + 5.0) - 0.5; }
float grain() { return 0.5 * (noise(place * 13.0) + noise(place * 7.0)) - 0.5; }

// Each sky is painted from another side: x runs along its pulls.
vec2 alongPulls() {
    vec2 p = rotated(place, 0.2 * (hash(vec2(seed, 13.0)) - 0.5));
    return vec2(p.x, p.y + 3.0 * noise(vec2(p.x * 0.05 + seed, 3.0)) + 0.009 * (hash(vec2(seed, 17.0)) - 0.5) * p.x * p.x);
}

// Long pulls of a dry brush, one above the other, from 0 to 1. Each begins somewhere else: p.y counts them, p.x their lengths.
float pulls(vec2 p) {
    float row = floor(p.y), next = row + 1.0, over = smoothstep(0.3, 0.7, fract(p.y));
    return mix(noise(p.x + 9.0 * hash(vec2(row, 5.0)), row), noise(p.x + 9.0 * hash(vec2(next, 5.0)), next), over);
}

// -0.5..0.5: what such pulls leave that lie over each other, broad ones and single hairs.
float streaks(vec2 p) {
    return 0.5 * pulls(p * vec2(0.045, 2.1)) + 0.33 * pulls(p * vec2(0.07, 5.3) + 40.0) + 0.17 * noise(p * vec2(0.25, 14.0)) - 0.5;
}

// Where a brush has touched the paper at all. full: above 0 where it was wet, below where it had run dry, and between them each hair shows,
// and a little of the paper's pits.
float touched(float full, float hair) {
    return smoothstep(0.0, 0.35, full + 2.0 * hair + 0.1 * grain());
}

const float begun = 0.06; // so far along a stroke the brush lies on the paper. One that comes in from beyond the view is never less far

// One stroke of ink over it. along: 0 where it begins, 1 where the brush has run dry; across: -1 and 1 at its borders.
float stroke(float along, float across, float own) {
    if (along < 0.0 || along > 1.0 || abs(across) > 1.3) return 0.0;
    float hair = 0.45 * noise(vec2(along * 3.0 + own, across * 4.0)) + 0.3 * noise(vec2(along * 7.0, across * 15.0 + own))
        + 0.25 * noise(vec2(along * 16.0, across * 34.0)) - 0.5;
    return touched(1.4 * (1.0 - abs(across)) - 2.4 * along * along - 2.0 * smoothstep(begun, 0.0, along), hair) * (0.75 + 0.6 * hair);
}

// Which side what lies in the sky comes in from, and 1 or -1 to count from there: never from where sun or moon stands.
float away() { return disc.w > 0.0 ? (disc.x > 0.0 ? 1.0 : -1.0) : hash(vec2(seed, 11.0)) < 0.5 ? 1.0 : -1.0; }

// The light of sun or moon in the mist, far around and close by.
vec3 lit(vec3 tone) {
    float away = length(place - disc.xy) / disc.z;
    tone = mix(tone, mix(discTone, warm, 0.75), 0.5 * disc.w * exp(-away * 0.42));
    return mix(tone, discTone, 0.2 * disc.w * exp(-max(away - 1.0, 0.0) * 2.8));
}

// A wash over all that, of this tone: how much lies here. It was laid round sun and moon.
void lay(vec3 tone, float washes) {
    float amount = storm * washes * (disc.w > 0.0 ? smoothstep(0.98, 1.03, length(place - disc.xy) / disc.z) : 1.0);
    colour = vec4(tone * amount, amount);
}
