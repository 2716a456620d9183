#include "air"

// Painted things of a place. Those in the distance lose their feet in mist, and consist of few tones: strokes when they are near, broad washes
// when they are far.
uniform float lost = -1e9; // nothing is seen below this height
uniform float over = 1.0;  // ... and all of them so far above it

// How much of it is open to one side, so many units away.
float openTo(vec2 side) {
    vec2 away = dFdx(uv) / dFdx(place.x) * side.x + dFdy(uv) / dFdy(place.y) * side.y;
    return 1.0 - textureLod(picture, vec3(uv + away, page), 1.0).a;
}

void main() {
    vec4 found = texture(picture, vec3(uv, page));
    if (pale > 0.0) {
        found.rgb = mix(found.rgb * tint.rgb, airOf(fill.rgb) * found.a, fill.a) * tint.a;
        // Its outline comes and goes: bare paper where the light falls, ink on the other side. What is thinner than both has none.
        float press = noise(place * 0.45 + seed) + 0.12 * (noise(place * 4.0) - 0.5);
        float lit = openTo(vec2(0.14, 0.09)), dark = openTo(vec2(-0.13, -0.08)), thick = 1.0 - lit * dark;
        found.rgb = mix(found.rgb, paper * found.a, 0.55 * lit * thick * smoothstep(0.42, 0.5, press));
        found.rgb = mix(found.rgb, ink * found.a, 0.55 * dark * thick * smoothstep(0.56, 0.48, press));
    } else found.rgb = mix(found.rgb, fill.rgb * found.a, fill.a) * tint.rgb;
    // Mist covers it before it ends: what stands behind it never shows through. It has a torn border, and nothing comes back below that.
    float clear = (place.y - lost) / over + 0.5 * (sway(vec2(place.x * 0.21, 3.0)) - 0.5) + 0.16 * (noise(place.x * 1.9, 5.0) - 0.5);
    colour = vec4(mix(paper * found.a, found.rgb, smoothstep(0.15, 1.0, clear)), found.a) * smoothstep(0.0, 0.4, clear);
}
