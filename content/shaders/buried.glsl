#include "hollow"

// A painted thing that lies in the rock. What is dark on it is nearly lost there.
uniform vec4 hollow; // in which it lies

void main() {
    vec4 found = texture(picture, vec3(uv, page));
    if (found.a == 0.0) discard;
    vec3 seen = found.rgb / found.a, hue = seen / max(seen.r, 0.1);
    float light = clamp((seen.r - 0.1) / 0.85, 0.0, 1.0);
    float left = mix(0.25, 1.0, smoothstep(0.05, 0.4, light)) * found.a * between(hollow) * above(hollow);
    colour = vec4(mix(ink, paper * hue, light * (0.98 - 0.2 * hue.b)) * left, left); // embers shine by themselves
}
