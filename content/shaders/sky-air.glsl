#include "sky"

// Returns the density of the wash that darkens the sky from above, from 0 to about 1. It consists of four coats of the broadest brush. In places a
// coat ends softly, because the paper was wet, in others with dry bristles.
float coats() {
    vec2 p = alongPulls();
    float single = noise(vec2(p.x * 0.4, p.y * 13.0)); // finer bristles would turn into dashes
    float frayed = p.y + 0.6 * single; // each bristle ends at another height
    float hair = 0.45 * noise(vec2(p.x * 0.05 + seed, frayed * 1.7)) + 0.3 * noise(vec2(p.x * 0.13, p.y * 8.0 + seed))
        + 0.25 * single - 0.5, laid = 0.0;
    for (float i = 0.0; i < 4.0; i++) {
        float up = p.y - 10.5 - 5.5 * i - 6.0 * (noise(vec2(p.x * 0.035 + seed, i * 7.3 + seed)) - 0.5);
        float dry = smoothstep(0.25, 0.6, noise(vec2(p.x * 0.045 + i * 5.0, seed + 20.0)) + 1.3 * hair), ends = mix(4.0, 0.4, dry);
        laid += (1.0 - laid) * 0.45 * smoothstep(-ends, ends, up + 6.0 * dry * hair);
    }
    return laid * (1.0 + 0.25 * hair + 0.1 * grain());
}

// The clear sky of a place outdoors.
void main() { colour = vec4(lit(mix(paper, above, coats())), 1.0); }
