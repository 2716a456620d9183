#include "sky"

// Rock wears into points that hang, with hollows between them. Upright they would be mountains.
float points(float x, float own) { return pow(1.0 - abs(2.0 * noise(vec2(x, own + seed)) - 1.0), 3.0); }

// No sky at all, but a vault of rock. Day falls in through one hole, where others have their sun.
void main() {
    vec2 p = place - disc.xy;
    float rough = 4.5 * (cloud(place * 0.24 + seed) - 0.5) + 0.5 * (noise(place * 1.7) - 0.5);
    float hole = length(p * vec2(0.62, 1.0)) - disc.z + 0.5 * rough, wall = length((p + vec2(0.0, 0.5 * disc.z)) * vec2(0.6, 0.9)) - disc.z + 0.5 * rough;

    float wash = smoothstep(0.1, 0.95, uv.y + 0.2 * (cloud(place * vec2(0.05, 0.09) + seed) - 0.5));
    float across = (p.x - 0.16 * p.y) / (disc.z * 1.25 - 0.2 * min(p.y, 0.0)), falls = smoothstep(1.0, 0.35, abs(across) + 0.12 * (noise(vec2(across * 6.0, 2.0)) - 0.5)) * smoothstep(1.0, -2.0, p.y);
    vec3 tone = mix(mix(paper, above, wash), discTone, disc.w * (0.34 * falls * smoothstep(-22.0, -2.0, p.y) + 0.3 * exp(-max(hole, 0.0) * 0.4) * smoothstep(2.0, -2.0, p.y)));

    // Its folds hang down, nearer ones before those behind, and all of them end in the haze.
    float rock = 0.0;
    for (float i = 0.0; i < 3.0; i++) {
        float x = place.x + 19.0 * i, lower = 22.5 - 2.4 * i - 0.006 * place.x * place.x - (5.0 - 1.5 * i) * exp(-p.x * p.x / 70.0);
        lower -= 4.2 * points(x * 0.13, i) + 0.7 * points(x * 0.37, i + 4.0);
        float up = place.y - lower + 0.35 * (cloud(vec2(x * 0.9, place.y * 0.3)) - 0.5), press = noise(vec2(x * 0.21, i + 7.0));
        float cuts = strokes(vec2(x, place.y), vec2(2.2, 0.24), 1.4 + 0.5 * (noise(vec2(x * 0.05, i)) - 0.5), 0.4) * exp(-max(up - 1.0, 0.0) * 0.35);
        float fold = smoothstep(0.0, 0.12, up) * (0.22 + 0.3 * exp(-max(up, 0.0) * 0.3) + 0.35 * press * smoothstep(0.12 + 0.5 * press, 0.0, up) + 0.22 * cuts);
        rock = max(rock, fold * (1.0 - 0.2 * i));
    }
    tone = mix(tone, ink, rock * smoothstep(0.0, mix(2.5, 0.3, smoothstep(-1.5, 1.5, p.y)), hole));
    vec3 thickness = mix(mix(discTone, above, 0.72 + 0.28 * noise(place * vec2(1.9, 0.3))), ink, 0.55 * smoothstep(-0.3, 0.0, hole) + 0.1 * wall); // of the rock: seen above the light, since one looks up
    tone = mix(tone, thickness, smoothstep(0.12, 0.0, hole));
    vec3 day = mix(discTone, above, 0.22 + 0.03 * rough + 0.05 * clamp(p.y, -2.0, 2.0));
    finish(mix(tone, day, smoothstep(0.12, -0.08, max(hole, wall))), 0.0);
}
