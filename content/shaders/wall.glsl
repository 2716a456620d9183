#include "buttresses"

// The wall on which a street was built is quiet and pale. Its stones are huge, and most of them cut in two or three, as slabs of a floor are. A brush
// drew the joints between them, and was lifted on the way.

uniform float walled;   // 1: it is below this floor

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

// Ink of the wall. fall: how far below the floor a place lies, however that climbs.
float wall(vec2 at, float fall) {
    float wet = sway(at * vec2(0.11, 0.3) + seed) + 0.02 * noise(3.0 * at); // large pale washes
    float turned = 0.9 * noise(0.09 * (at.x - fall), seed) + 0.6 * wet - 0.2 * fall - 0.65; // here and there it turns from the light
    float underFloor = 0.3 + 0.7 * noise(0.25 * at.x, seed) + 0.1 * jagged(2.0 * at.x, seed) - fall;
    float ink = 0.44 + 0.14 * leaves(wet - 0.5) + 0.2 * leaves(turned) + 0.2 * leaves(turned - 0.12) + 0.35 * leaves(underFloor);
    return ink + stones(at);
}
