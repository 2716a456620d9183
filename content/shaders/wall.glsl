#include "buttresses"

// The wall on which a street was built is quiet and pale. Its stones are huge, and most of them cut in two or three, as slabs of a floor are. A brush
// drew the joints between them, and was lifted on the way.

bool isWall() { return buttressed == 0.0 && floats == 0.0; }

// at: along it, and down from its floor.
float stones(vec2 at) {
    const float high = 2.7;
    at.y += 0.25 * noise(0.13 * at.x, seed) + 0.1 * jagged(0.7 * at.x, seed); // it has settled
    float row = floor(at.y / high), part = at.y / high - row;
    Slab stone = slabAt(at.x + 23.0 * row, part);
    float level = high * min(min(part, 1.0 - part), stone.course), upright = min(stone.left, stone.right);
    float press = 0.3 + 0.5 * noise(at * vec2(0.3, 0.5) + seed);
    return 0.12 * step(0.7, fract(stone.own * 17.0)) + 0.9 * max(joint(level, press), joint(upright, press + 0.05));
}

// Behind whatever lies in it, and seldom twice in a view, a stretch of it turns from the light: where that begins, and how wide it is.
vec2 turnedStretch(float x) {
    const float apart = 62.0, alone = 40.0;
    vec4 lies = nearest(x);
    if (abs(x - lies.x) < lies.z) return vec2(lies.x - lies.z + 2.5, 2.0 * lies.z - 2.5);
    float number = floor(x / apart), own = hash(vec2(number, seed)), from = apart * (number + 0.35 * own);
    lies = nearest(from);
    if (lies.z > 0.0 && abs(from - lies.x) < alone) from = x + 1.0; // nowhere
    return vec2(from, 11.0 + 9.0 * fract(7.0 * own));
}

// Its ink, which mist takes further down. fall: so far below the floor a place lies, however that climbs.
float wall(vec2 at, float fall) {
    float mist = smoothstep(3.1, 7.4, fall - stepDown + 0.8 * noise(0.15 * at.x, seed));
    if (mist == 1.0) return 0.03;
    vec2 turned = turnedStretch(at.x);
    float aside = at.x - turned.x - 0.25 * jagged(0.8 * at.y, turned.x);
    float load = 0.4 * (turned.y - aside - 0.8 * at.y) - dryness(vec2(0.1, 0.25) * rotated(at, 0.45), fract(turned.x));
    float wet = sway(at * vec2(0.11, 0.3) + seed) + 0.02 * noise(3.0 * at); // large pale washes
    float underFloor = 0.3 + 0.7 * noise(0.25 * at.x, seed) + 0.1 * jagged(2.0 * at.x, seed) - fall;
    float ink = 0.44 + 0.12 * leaves(wet - 0.5) + 0.1 * leaves(wet - 0.63) + 0.35 * leaves(underFloor);
    float shade = step(0.0, aside) * (0.25 * holds(load) + 0.35 * holds(load - 0.3));
    return mix(ink + shade + max(stones(at), 0.9 * joint(abs(aside), 0.5)), 0.03, mist);
}
