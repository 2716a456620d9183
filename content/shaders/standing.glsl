#include "air"

// Images of scenery. In the distance, haze covers them, and their feet fade into mist. fill: colour and strength of the haze.
uniform float lost = -1e9; // height in world units below which nothing is visible
uniform float over = 1.0; // distance above that height from which on everything is visible

void main() {
    vec4 found = texture(picture, vec3(uv, page));
    if (pale > 0.0) {
        found.rgb = mix(found.rgb * tint.rgb, airOf(fill.rgb) * found.a, fill.a) * tint.a;
    } else found.rgb = mix(found.rgb, fill.rgb * found.a, fill.a) * tint.rgb;
    // Mist covers the object before it becomes transparent, so that nothing behind it shows through. The mist rises in irregular tongues and ends in
    // fine streaks.
    float tongues = 0.5 * noise(place * vec2(0.42, 0.06)) + 0.3 * noise(place * vec2(1.5, 0.15)) + 0.2 * noise(place * vec2(5.0, 0.3)) - 0.5;
    // At the lowest height nothing may be left, because the image has a straight edge there
    float high = (place.y - lost) / over, clear = high + 0.8 * tongues * min(2.5 * high, 1.0);
    colour = vec4(mix(paper * found.a, found.rgb, smoothstep(0.15, 1.0, clear)), found.a) * smoothstep(0.0, 0.4, clear);
}
