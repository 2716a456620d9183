#include "sunken"

// Flagstones of a street, no two alike. A dry brush went over some of them.
float flagstones(vec2 p) {
    float row = step(0.85, p.y), press = noise(vec2(p.x * 0.5, row * 3.0)); // the nearer, the larger
    vec2 lying = vec2(p.x + slant * p.y, p.y);
    Fold flag = foldAt(lying.x + row * 17.3, 3.1 + 1.0 * row);
    float brushed = 0.24 * hairs(vec2(lying.x, 0.6 * p.y + 9.0 * flag.own), 1.4 * flag.own + 0.2 * press - 0.4 * flag.left);
    float across = joint(0.8 * border(flag), 0.25 + 0.6 * noise(vec2(p.y * 1.5, flag.own * 70.0)));
    return 0.05 + brushed + across + joint(abs(p.y - 0.85), 0.2 + 0.65 * press);
}

// It leads over a bridge, whose arches are wide and low.
const float span = 38.0, crown = 1.7, radius = 17.0, ring = 1.25;

// One wedge beside the other, of uneven width and height, and dark water below them.
float arch(vec2 p) {
    vec2 middle = vec2(p.x, p.y - crown - radius);
    float turn = atan(middle.x, -middle.y), away = length(middle) - radius; // above the opening
    Fold wedge = foldAt(turn * radius + 90.0, 2.9);
    float high = ring * (0.85 + 0.35 * wedge.own), inside = min(min(away, high - away), border(wedge) - 0.07);
    float drawn = over(0.0, inside, 1.6 * away / high - 0.9 + 0.5 * wedge.own, 1.5 - 0.5 * wedge.own, vec2(turn * radius, away + 9.0 * wedge.own));
    return drawn;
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
    if (top < behind + coping) floorInk = flagstones(vec2(uv.x, 1.5 * top));
    vec2 p = vec2((fract(below.x / span) - 0.5) * span, depth);
    sink(gleam(arch(p), p));
}
