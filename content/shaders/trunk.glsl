#include "air"
#include "crag"

// The trunk of an old tree, which bends, and whose roots spread. uv: place from the middle of its foot, in units; tint: half width, length, its own
// seed, ink.
uniform float mist;

void main() {
    pixel = fwidth(place.y);
    const vec3 light = vec3(0.67, 0.33, 0.67);
    float own = tint.z, up = uv.y, bend = (noise(vec2(up * 0.09, own)) - 0.5) * 2.2 + (noise(vec2(up * 0.4, own + 4.0)) - 0.5) * 0.5;
    float side = own + (uv.x > bend ? 9.0 : 4.0), roots = exp(-up * 0.26) * (1.0 + 1.9 * noise(vec2(side, own))); // each side has its own
    float edge = tint.x * (1.0 + roots + 0.35 * (jagged(up * 0.35, side) - 0.5) + 0.12 * (jagged(up * 1.4, side) - 0.5));
    float across = (uv.x - bend) / edge;
    Face face = flats(up, across, edge, own, 0.9);
    if (face.within <= 0.0) discard;
    // Its bark has parted along it, and where the light doesn't reach.
    float lit = dot(face.looks, light), bark = strokes(vec2(up, across * tint.x), vec2(1.5, 0.07), 0.08, lit > 0.8 ? 0.1 : 0.3);
    float density = drawn(face, light, normalize(vec2(0.25 * across * roots, -1.0)), uv) + 0.9 * bark;
    float clear = smoothstep(0.0, mist + 0.001, up / tint.y + 0.25 * (cloud(place * vec2(0.1, 0.25) + seed) - 0.5));
    colour = vec4(solidFar(smoothstep(0.5, 0.85, lit), tint.w * density), 1.0) * clamp(face.within / pixel, 0.0, 1.0) * clear;
}
