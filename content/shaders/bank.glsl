#include "marks"

// What stands behind the ground, paler than all before it: a dry brush went along its upper border, and its foot is lost in mist.
// uv: along its line, depth below it.
uniform float thickness; // so deep it is gone

void main() {
    pixel = fwidth(place.y);
    float below = uv.y - 0.25 * noise(vec2(place.x * 0.8, seed)), press = noise(vec2(place.x * 0.3 + seed, 2.0));
    float ink = hairs(uv, 1.0 + 0.4 * press - 1.5 * below / thickness) * sharp(below);
    paint(paper, 0.35 * ink, min(ink, 1.0));
}
