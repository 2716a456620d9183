#include "ground"

// A cliff that has closed over swords, and here and there a cleft in which one still stands.
const float clefts = 57.0;

// p: from the point up to the pommel, which is 3 units away.
float withSword(float ink, vec2 p, float own) {
    float blade = min(0.17 - abs(p.x), min(2.05 - p.y, p.y));
    float guard = min(0.5 - abs(p.x), 0.07 + 0.16 * abs(p.x) * own - abs(p.y - 2.1 - 0.2 * abs(p.x)));
    float grip = min(0.075 - abs(p.x), min(p.y - 2.1, 2.75 - p.y)), pommel = 0.14 - length(p - vec2(0.0, 2.85));
    float border = max(max(blade, guard), max(grip, pommel)), steel = blade > guard ? (p.x > 0.0 ? 0.55 : 0.05) : 0.45;
    return mix(ink, steel * (0.8 + 0.4 * wet()) + 1.3 * joint(border, 0.45), sharp(border));
}

float withCleft(float ink) {
    float number = floor(place.x / clefts), own = hash(vec2(number, seed)), other = fract(own * 9.0);
    vec2 p = vec2(place.x - (number + 0.25 + 0.5 * own) * clefts, 4.6 - depth);
    vec2 room = mix(tint.xy + vec2(-p.x, p.x), vec2(farAway), step(tint.xy, vec2(0.0))); // to the ends of the ground
    if (abs(p.x) > 3.5 || min(room.x, room.y) < 5.0) return ink;
    float wide = 0.45 + 1.4 * jagged(p.y * 0.9 + own * 5.0, own + step(0.0, p.x)) * smoothstep(4.6, 1.8, p.y) + 0.12 * noise(place * 3.0);
    float open = min(wide - abs(p.x - 0.6 * p.y * (other - 0.5)), p.y + 0.7 * jagged(p.x * 1.1, own) - 0.2);
    vec2 sword = rotated(p + vec2(0.0, 0.1), 0.6 * (0.5 - other)) / (1.0 + 0.25 * own);
    return mix(ink + 1.2 * joint(-open, 0.8), withSword(1.4 + 0.3 * wet(), sword, own), sharp(open));
}

void main() {
    begin(torn);
    finish(withCleft(rock()));
}
