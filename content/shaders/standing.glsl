#include "air"

// Painted things of a place. Those in the distance lose their feet in mist, and consist of few tones: strokes when they are near, broad washes
// when they are far.
uniform float lost = -1e9; // nothing is seen below this height
uniform float over = 1.0;  // ... and all of them so far above it

void main() {
    vec4 found = texture(picture, vec3(uv, page));
    if (pale > 0.0) {
        found.rgb = mix(found.rgb * tint.rgb, airOf(fill.rgb) * found.a, fill.a) * tint.a;
    } else found.rgb = mix(found.rgb, fill.rgb * found.a, fill.a) * tint.rgb;
    // Mist covers it before it ends: what stands behind it never shows through. It rises in uneven tongues, and
    // down into it the brush runs dry hair by hair.
    float tongues = 0.5 * noise(place * vec2(0.42, 0.06)) + 0.3 * noise(place * vec2(1.5, 0.15)) + 0.2 * noise(place * vec2(5.0, 0.3)) - 0.5;
    float high = (place.y - lost) / over, clear = high + 0.8 * tongues * min(2.5 * high, 1.0); // at its foot all is gone: that is cut off level
    colour = vec4(mix(paper * found.a, found.rgb, smoothstep(0.15, 1.0, clear)), found.a) * smoothstep(0.0, 0.4, clear);
}
