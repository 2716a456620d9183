#include "marks"

// A low bank, wall or rock behind the ground, paler than everything in front of it: a dry stroke along its upper edge, and a foot that fades into
// mist. uv: x position, and depth below the upper edge, in world units.
uniform float thickness; // depth at which it has faded out

void main() {
    pixel = fwidth(place.y);
    float below = uv.y - 0.25 * noise(vec2(place.x * 0.8, seed)), press = noise(vec2(place.x * 0.3 + seed, 2.0));
    float ink = hairs(uv, 1.0 + 0.4 * press - 1.5 * below / thickness) * sharp(below);
    paint(paper, 0.35 * ink, min(ink, 1.0));
}
