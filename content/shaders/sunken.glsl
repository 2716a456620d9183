#include "ground"

// What lies half sunk in the rock below a floor: light from above dries on its upper side, and its lower one is lost in the dark.

// One more pull of the brush. Here and there a thread of ink parts it from what was drawn before.
// high: from -1 at its lower border to 1 at its upper one.
float over(float drawn, float inside, float high, float load, vec2 hair) {
    if (inside < -0.3) return drawn;
    inside -= 0.1 * noise(1.4 * below) + 0.03 * noise(5.0 * below); // no hand is so sure
    float dry = bristles(hair), lit = 0.5 + 0.1 * clamp(high, -1.0, 1.0) + 0.36 * leaves(0.8 * high + 0.25 - dry);
    return mix(drawn, sharp(inside) * lit * leaves(load + min(high, 0.0) - dry), sharp(inside + 0.3 * noise(0.6 * below) - 0.05));
}

// ... from here to there, which bends so far to its right: it swells, and thins out.
float flick(float drawn, vec2 p, vec2 from, vec2 to, float bend, float broad) {
    vec2 way = to - from, off = p - from;
    float reach = length(way), along = dot(off, way) / reach, part = clamp(along / reach, 0.0, 1.0);
    float away = (way.x * off.y - way.y * off.x) / reach - 4.0 * bend * part * (1.0 - part);
    float thick = 2.4 * broad * sqrt(part) * pow(1.0 - part, 0.8), inside = min(thick - abs(away), min(along, reach - along));
    float high = away / max(thick, 0.01) * dot(vec2(way.y, -way.x), vec2(0.45, 0.9)) / reach;
    return over(drawn, inside, high, 1.3 - 0.7 * part, vec2(along, 1.5 * away + 9.0 * broad));
}

// Half of all things lie the other way round.
float fromMiddle(Mark mark) { return (mark.own < 0.5 ? 1.0 : -1.0) * (mark.x - 16.0); }

// Earth was painted over it in some places. Nothing is left of it below what a fight shows.
void sink(float drawn) {
    float clear = 2.0 * noise(below * vec2(0.11, 0.2) + seed) + 0.6 - 0.06 * depth;
    float lost = smoothstep(2.6, 5.4, depth + 1.6 * noise(0.5 * below) - 0.8);
    hush = 0.85;
    float light = drawn * leaves(clear - bristles(0.6 * below)) * clamp(clear, 0.3, 1.0) * (1.0 - lost);
    light *= (1.0 - floats) * smoothstep(2.0, 7.0, ends); // nothing ends with the ground
    float body = 0.6 + (2.2 - 0.3 * depth) * (1.0 - light); // no rock shows through it
    finish(mix(rock(), body, smoothstep(0.0, 0.2, light)), true);
}
