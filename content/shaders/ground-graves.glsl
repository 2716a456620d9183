#include "ground"

// A cliff that has closed over swords, and here and there a cleft in which one still stands.
const float clefts = 27.0;

// p: from the point up to the pommel, which is 3 units away.
float withSword(float ink, vec2 p, float own) {
    float blade = min(0.17 - abs(p.x), min(2.05 - p.y, p.y)), guard = min(0.5 - abs(p.x), 0.07 + 0.16 * abs(p.x) * own - abs(p.y - 2.1 - 0.2 * abs(p.x)));
    float grip = min(0.075 - abs(p.x), min(p.y - 2.1, 2.75 - p.y)), pommel = 0.14 - length(p - vec2(0.0, 2.85));
    float border = max(max(blade, guard), max(grip, pommel)), steel = blade > guard ? (p.x > 0.0 ? 0.55 : 0.05) : 0.45;
    return mix(ink, steel * (0.8 + 0.4 * hairs()) + 1.3 * joint(border, 0.45), smoothstep(0.0, 0.03, border));
}

float withCleft(float ink) {
    float number = floor(place.x / clefts), own = hash(vec2(number, seed)), foot = 4.5;
    vec2 p = vec2(place.x - (number + 0.25 + 0.5 * own) * clefts, foot - depth);
    vec2 room = mix(tint.xy + vec2(-p.x, p.x), vec2(farAway), step(tint.xy, vec2(0.0))); // to the ends of the ground
    if (abs(p.x) > 3.5 || min(room.x, room.y) < 5.0) return ink;
    float ragged = noise(vec2(p.x > 0.0 ? 3.0 : 8.0, place.y * 1.1 + own * 30.0)) + 0.25 * noise(place * vec2(1.0, 4.0));
    float open = min((0.55 + 0.9 * ragged) * smoothstep(4.4, 2.6, p.y) + 0.15 - abs(p.x + 0.35 * (p.y - 1.5) * (own - 0.5)), p.y + 0.2 * ragged);
    vec2 sword = rotated(p + vec2(0.0, 0.1), 0.3 * (fract(own * 9.0) - 0.5));
    return mix(ink + 1.2 * joint(-open, 0.8), withSword(1.7, sword, own), smoothstep(0.0, 0.04, open));
}

void main() {
    begin(torn);
    finish(withCleft(rock(depth)));
}
