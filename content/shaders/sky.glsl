// What all skies share: washes that are laid on bare paper from above, and which side is free for what lies in them.
uniform vec3 above;
uniform vec4 disc;     // sun or moon: x, y, radius, strength
uniform vec3 discTone;
uniform float storm;   // how much ink the washes have
uniform float wet;     // 1: the paper was wet when they were laid

const vec3 warm = vec3(1.0, 0.93, 0.80);

// Processors that stand in for a graphics card work through every branch, and loops at least once: what is asked here costs all pixels of a sky.

// -0.5..0.5: what the hairs of a brush leave along x, and what sinks into the pits of the paper.
float hairs(vec2 p) { return 0.6 * noise(p) + 0.4 * noise(p * vec2(2.2, 2.9) + 5.0) - 0.5; }
float grain() { return 0.5 * (noise(place * 13.0) + noise(place * 7.0)) - 0.5; }

// Where a brush has touched the paper at all. full: above 0 where it was wet, below where it had run dry, and between them each hair shows,
// and a little of the paper's pits.
float touched(float full, float hair) {
    return smoothstep(0.0, 0.35, full + 2.0 * hair + 0.2 * (noise(rotated(place, 0.6) * 8.0) - 0.5));
}

// The wash is laid from above in coats with the broadest brush: how much of them lies here, up to 1. Here a coat ran into the next one,
// there it dried first.
float coats() {
    vec2 p = rotated(place, 0.2 * (hash(vec2(seed, 13.0)) - 0.5)); // each sky is painted from another side
    p.y += 3.0 * noise(vec2(p.x * 0.05 + seed, 3.0)) + 0.009 * (hash(vec2(seed, 17.0)) - 0.5) * p.x * p.x;
    float hair = 0.45 * noise(vec2(p.x * 0.05 + seed, p.y * 1.7)) + 0.3 * noise(vec2(p.x * 0.13, p.y * 6.0 + seed))
        + 0.25 * noise(vec2(p.x * 0.4, p.y * 16.0)) - 0.5, laid = 0.0;
    for (float i = 0.0; i < 4.0; i++) {
        float up = p.y - 10.5 - 5.5 * i - 6.0 * (noise(vec2(p.x * 0.035 + seed, i * 7.3 + seed)) - 0.5);
        float dry = smoothstep(0.25, 0.6, noise(vec2(p.x * 0.045 + i * 5.0, seed + 20.0)) + 1.3 * hair), ends = mix(4.0, 0.4, dry);
        laid += (1.0 - laid) * 0.45 * smoothstep(-ends, ends, up + 6.0 * dry * hair);
    }
    return laid * (1.0 + 0.25 * hair + 0.1 * grain());
}

// On wet paper they run into clouds. Where that had begun to dry they have a border.
float blooms() {
    vec2 p = place * vec2(0.03, 0.05) + 9.0 * seed;
    float drift = cloud(p + 1.7 * vec2(cloud(p + 3.1), cloud(p + 7.7))), frayed = 0.07 * (cloud(place * vec2(0.5, 0.8)) - 0.5), laid = 0.0;
    for (float i = 0.0; i < 3.0; i++) {
        float within = (place.y - 9.0 - 7.0 * i) / 26.0 + 1.5 * (drift - 0.5) + 0.5 * (noise(p * 2.0 + 5.0 * i) - 0.5);
        float dry = smoothstep(0.4, 0.7, noise(p * 2.6 + 3.0 * i)), ends = mix(0.1, 0.008, dry);
        float gathered = 0.25 * dry * smoothstep(0.05, 0.0, abs(within - 0.02)) + 0.5 * smoothstep(0.6, 0.0, within);
        laid += (1.0 - laid) * 0.42 * smoothstep(0.0, ends, within + frayed * dry) * (0.75 + gathered);
    }
    return laid * (1.0 + 0.15 * grain());
}

// One stroke of ink over it. along: 0 where it begins, 1 where the brush has run dry; across: -1 and 1 at its borders.
float stroke(float along, float across, float own) {
    if (along < 0.0 || along > 1.0 || abs(across) > 1.3) return 0.0;
    float hair = 0.45 * noise(vec2(along * 3.0 + own, across * 4.0)) + 0.3 * noise(vec2(along * 7.0, across * 15.0 + own))
        + 0.25 * noise(vec2(along * 16.0, across * 34.0)) - 0.5;
    return touched(1.4 * (1.0 - abs(across)) - 2.4 * along * along - 2.0 * smoothstep(0.06, 0.0, along), hair) * (0.75 + 0.6 * hair);
}

// Which side what lies in the sky comes in from, and 1 or -1 to count from there: never from where sun or moon stands.
float away() { return disc.w > 0.0 ? (disc.x > 0.0 ? 1.0 : -1.0) : hash(vec2(seed, 11.0)) < 0.5 ? 1.0 : -1.0; }

// The light of sun or moon in the mist, far around and close by.
vec3 lit(vec3 tone) {
    float away = length(place - disc.xy) / disc.z;
    tone = mix(tone, mix(discTone, warm, 0.75), 0.5 * disc.w * exp(-away * 0.42));
    return mix(tone, discTone, 0.2 * disc.w * exp(-max(away - 1.0, 0.0) * 2.8));
}

// Ink over all that: how much lies here. It was laid round sun and moon.
void lay(float washes) {
    float amount = storm * washes * (disc.w > 0.0 ? smoothstep(0.98, 1.03, length(place - disc.xy) / disc.z) : 1.0);
    colour = vec4(ink * amount, amount);
}
