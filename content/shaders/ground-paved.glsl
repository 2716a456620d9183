#include "sunken"

// It leads over a bridge, whose arches are wide and low.
const float span = 38.0, crown = 1.7, radius = 17.0, ring = 1.25;

// One wedge beside the other, of uneven width and height, and dark water below them.
float arch(vec2 p) {
    vec2 middle = vec2(p.x, p.y - crown - radius);
    float turn = atan(middle.x, -middle.y), away = length(middle) - radius; // above the opening
    Fold wedge = foldAt(turn * radius + 90.0, 2.9);
    float high = ring * (0.85 + 0.35 * wedge.own), inside = min(min(away, high - away), border(wedge) - 0.07);
    float shade = away < 0.0 ? -0.8 * smoothstep(-2.2, 0.0, away) : 0.0;
    return over(shade, inside, 1.6 * away / high - 0.9 + 0.5 * wedge.own, 1.5 - 0.5 * wedge.own, vec2(turn * radius, away + 9.0 * wedge.own));
}

// A lantern shines on the water below, and waves have broken its light.
float gleam(float drawn, vec2 p) {
    for (float i = 0.0; i < 4.0; i++) {
        float wide = 2.6 - 0.5 * i, aside = 2.0 * hash(vec2(i, seed)) - 1.0;
        drawn = flick(drawn, p, vec2(aside - wide, 3.45 + 0.5 * i), vec2(aside + wide, 3.4 + 0.5 * i), 0.06, 0.16);
    }
    return drawn;
}

void main() {
    begin(laid);
    vec2 p = vec2((fract(below.x / span) - 0.5) * span, depth);
    sink(gleam(arch(p), p));
}
