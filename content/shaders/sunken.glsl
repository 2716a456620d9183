#include "ground"

// What lies half sunk in the ink below a floor, and is hardly paler.

// One more pull of the brush. Here and there a thread of ink parts it from what was drawn before.
float over(float drawn, float inside, float load, vec2 hair) {
    return inside < -0.3 ? drawn : mix(drawn, pulled(inside, load, hair), sharp(inside + 0.3 * noise(0.6 * below) - 0.05));
}

// ... from here to there, which bends so far to its right: it swells, and thins out.
float flick(float drawn, vec2 p, vec2 from, vec2 to, float bend, float broad) {
    vec2 way = to - from, off = p - from;
    float reach = length(way), along = dot(off, way) / reach, part = clamp(along / reach, 0.0, 1.0);
    float away = (way.x * off.y - way.y * off.x) / reach - 4.0 * bend * part * (1.0 - part);
    float inside = min(2.4 * broad * sqrt(part) * pow(1.0 - part, 0.8) - abs(away), min(along, reach - along));
    return over(drawn, inside, 1.3 - 0.7 * part, vec2(along, 1.5 * away + 9.0 * broad));
}

// Clouds of ink drift before it; their ends are torn. Nothing is left of it a little below the given depth.
void sink(float drawn, float deepest) {
    float clear = 1.9 * noise(below * vec2(0.075, 0.22) + seed) + 0.6 - 0.08 * depth
        - 1.3 * max(depth - deepest + 1.6 * noise(vec2(below.x * 0.45, seed)), 0.0);
    finish(farAway, drawn * leaves(clear - bristles(0.6 * below)) * clamp(clear, 0.3, 1.0));
}
