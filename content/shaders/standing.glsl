#include "air"

// Painted things of a place. Those in the distance lose their feet in mist, and consist of few tones: strokes when they are near, broad washes
// when they are far.
uniform float lost = -1e9; // nothing is seen below this height
uniform float over = 1.0;  // ... and all of them so far above it

// Blurred, then parted into tones: so a wash dries, each with a border.
vec3 washes(float opacity, float far) {
    const float tones = 6.0;
    vec4 blurred = textureLod(picture, vec3(uv, page), 2.0 + far);
    vec3 tone = blurred.rgb / max(blurred.a, 0.01);
    float light = dot(tone, vec3(0.33)) * tones + 0.35 * (cloud(place * 1.7) - 0.5), parted = floor(light) + smoothstep(0.35, 0.65, fract(light));
    return tone * mix(0.75 * parted / tones + 0.55, 1.0, far) * parted / max(light, 0.1) * opacity;
}

void main() {
    vec4 found = texture(picture, vec3(uv, page));
    if (pale > 0.0) {
        float far = smoothstep(0.12, 0.45, pale);
        float bank = smoothstep(0.45, 0.75, cloud(place * vec2(0.11, 0.17) + seed)) * smoothstep(17.0, 8.0, place.y);
        found.rgb = mix(found.rgb, washes(found.a, far), 0.85);
        found.rgb = mix(found.rgb * tint.rgb, airOf(fill.rgb) * found.a, fill.a) * tint.a;
        found *= 1.0 - 0.75 * far * bank;
    } else found.rgb = mix(found.rgb, fill.rgb * found.a, fill.a) * tint.rgb;
    colour = found * smoothstep(0.0, 1.0, (place.y - lost) / over + 0.25 * (cloud(place * vec2(0.3, 0.8)) - 0.5));
}
