// What all skies share: washes that are laid on bare paper from above, and which side is free for what lies in them.
uniform vec3 above;
uniform vec4 disc;     // sun or moon: x, y, radius, strength
uniform vec3 discTone;
uniform float storm;   // how much ink the washes have

const vec3 warm = vec3(1.0, 0.93, 0.80);

// Processors that stand in for a graphics card work through every branch, and loops at least once: what is asked here costs all pixels of a sky.

// -0.5..0.5: what the hairs of a brush leave along x, and what sinks into the pits of the paper.
float hairs(vec2 p) { return 0.6 * noise(p) + 0.4 * noise(p * vec2(2.2, 2.9) + 5.0) - 0.5; }
float grain() { return 0.5 * (noise(place * 13.0) + noise(place * 7.0)) - 0.5; }

// The wash is laid from above in coats, with a broad flat brush: how much of them lies here, up to 1.
// Where one had dried before the next it has a border with pigment along it, and its hairs part; where the paper was wet they ran into each other.
float coats() {
    const float many = 6.0, apart = 3.9, lowest = 3.0;
    vec2 p = rotated(place, 0.34 * (hash(vec2(seed, 13.0)) - 0.5)); // each sky is painted from another side
    p.y += 0.007 * (hash(vec2(seed, 17.0)) - 0.5) * p.x * p.x;
    float wet = smoothstep(0.34, 0.62, cloud(rotated(p * vec2(0.05, 0.08), 0.7) + seed));
    float spent = smoothstep(0.45, 0.75, noise(p * vec2(0.1, 0.16) + seed + 20.0)), parted = hairs(p * vec2(0.16, 4.0) + seed);
    float combed = 0.15 + 0.6 * hash(vec2(seed, 19.0)); // one by a dry brush, the next by a wet one
    float torn = 1.1 * (cloud(p * vec2(0.3, 0.8) + seed) - 0.5) + 2.4 * combed * parted * spent;
    // Those that ended far below lie here whole, those far above don't reach down: only three have their border near.
    float whole = clamp(ceil((p.y - lowest - 8.0) / apart), 0.0, many), laid = whole * (0.52 + 0.08 * whole);
    for (float i = whole; i < min(whole + 3.0, many); i++) {
        float up = p.y - lowest - apart * i + 9.0 * (sway(p * vec2(0.035, 0.1) + seed + i * 7.3) - 0.5);
        float near = (1.0 - wet) * smoothstep(3.5, 2.0, abs(up)); // to a dry border
        up += near * torn;
        float rim = near * (1.0 - spent) * exp(-max(up, 0.0) * 3.5);
        float border = mix(mix(1.7, 0.35, spent), 7.0, wet);
        float thick = 0.6 + 0.16 * i; // those far down are thin: there people fight
        laid += thick * smoothstep(0.0, border, up + 2.0 * wet) * (1.0 + 0.3 * rim);
    }
    float streaks = hairs(p * vec2(0.07, 2.2) + seed) * smoothstep(0.35, 0.7, noise(p * vec2(0.05, 0.12) + seed + 9.0));
    return clamp(laid / 6.0 * (1.0 + 0.45 * combed * streaks + 0.14 * grain()), 0.0, 1.0);
}

// Which side what lies in the sky comes in from, and 1 or -1 to count from there: never from where sun or moon stands.
float away() { return disc.w > 0.0 ? (disc.x > 0.0 ? 1.0 : -1.0) : hash(vec2(seed, 11.0)) < 0.5 ? 1.0 : -1.0; }

// The light of sun or moon in the mist, far around and close by.
vec3 lit(vec3 tone) {
    float away = length(place - disc.xy) / disc.z;
    tone = mix(tone, mix(discTone, warm, 0.75), 0.5 * disc.w * exp(-away * 0.42));
    return mix(tone, discTone, 0.2 * disc.w * exp(-max(away - 1.0, 0.0) * 2.8));
}

// Washes of ink over all that: how much lies here. Round sun and moon the paper stays bare.
void lay(float washes) {
    float amount = storm * washes * (disc.w > 0.0 ? smoothstep(1.0, 1.7, length(place - disc.xy) / disc.z) : 1.0);
    colour = vec4(ink * amount, amount);
}
