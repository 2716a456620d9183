#include "sunken"

// Leaves of bamboo hang from the ground into the dark, and wind has turned them all one way. Each is a single press of the brush.
void main() {
    begin(torn);
    Mark grove = markAt(below.x, 46.0);
    vec2 p = vec2(grove.x - 9.0, depth);
    float drawn = 0.0;
    for (float i = 0.0; i < 8.0; i++) {
        float own = hash(vec2(i, grove.number)), leaf = mod(i, 5.0), size = i < 5.0 ? 1.0 : 0.6; // a large tuft, and a small one beside it
        float turn = 1.35 - 0.32 * leaf + 0.25 * (own - 0.5);
        vec2 from = vec2(0.3 * leaf + (i < 5.0 ? 0.0 : 11.0 + 4.0 * grove.other), -0.6);
        vec2 tip = from + size * (7.5 + 4.5 * own) * vec2(cos(turn), sin(turn));
        drawn = flick(drawn, p, from, tip, 0.6 * size * (0.7 - turn), size * (0.5 + 0.35 * own));
    }
    finish(farAway, drawn * max(0.8 - 0.09 * depth, 0.2));
}
