#include "sky"

// Clouds of ink that the wind drives in from a corner, away from sun and moon: broad strokes over a wet wash. Below they dried to a border,
// above they ran, and where the wind draws them out the hairs part. Two that cross are a darker tone.
void main() {
    float own = hash(vec2(seed, 4.0)), reach = 38.0 + 12.0 * own;
    vec2 p = vec2(28.0 + place.x * away(), 25.0 - place.y);   // from the corner, inwards and down
    p += 4.0 * (vec2(noise(place * vec2(0.05, 0.08) + seed), noise(place * vec2(0.05, 0.08) + seed + 40.0)) - 0.5);
    float ran = 0.5 * (cloud(place * vec2(0.16, 0.4) + seed) - 0.5); // their borders did, their hairs didn't
    float laid = 0.3 * smoothstep(1.0, 0.0, length(max(p, 0.0) / vec2(reach, 15.0)));
    for (float i = 0.0; i < 9.0; i++) {
        float chance;
        vec2 from;
        do { // strokes that don't reach here are passed over at once: see strokes()
            float other = hash(vec2(seed + 5.0, i * 1.9));
            chance = hash(vec2(seed, i * 3.7));
            float far = (i + chance) / 9.0;
            vec2 size = vec2(mix(9.0, 19.0, other), mix(3.4, 1.3, far) * (0.8 + 0.5 * chance));
            from = (p - vec2(far * reach - 4.0, 1.0 + 15.0 * other * (1.0 - 0.5 * far))) / size;
            from.y += 0.5 * (chance - 0.5) * from.x * from.x + 0.25 * from.x;
        } while (length(from * vec2(1.0, 0.7)) >= 1.0 && ++i < 9.0);
        if (i >= 9.0) break;
        float across = from.y / (sqrt(1.0 - from.x * from.x) * (1.0 - 0.35 * from.x));
        float border = mix(0.06, 0.7, smoothstep(0.4, 0.7, noise(place * 0.13 + seed + i)));
        float hairs = noise(vec2(across * 6.0 + chance * 90.0, from.x * 1.1 + i)) - 0.6 * smoothstep(-0.1, 1.0, from.x);
        across += ran;
        float body = smoothstep(-1.1, 0.3, across) * smoothstep(1.0, 1.0 - border, across) * smoothstep(1.0, 0.7, abs(from.x));
        laid += (1.0 - laid) * 0.5 * body * smoothstep(-0.1, 0.3, hairs);
    }
    lay(0.55 * laid);
}
