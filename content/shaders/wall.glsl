#include "buttresses"

// The built wall below a floor: quiet and pale, of huge stones, most of them cut in two or three like the slabs of a floor. The joints are thin lines
// with gaps.

uniform float walled; // 1 if there is such a wall below the floor, 0 for natural rock

// Returns the ink of the joints, and of stones that are darker than others. at: position along the wall, and depth below its floor.
float stones(vec2 at) {
    const float high = 2.7;
    at.y += 0.25 * noise(0.13 * at.x, seed) + 0.1 * jagged(0.7 * at.x, seed); // the wall has settled, so its rows aren't straight
    float row = floor(at.y / high), part = at.y / high - row;
    Slab stone = slabAt(at.x + 23.0 * row, part);
    float level = high * min(min(part, 1.0 - part), stone.course), upright = min(stone.left, stone.right);
    float press = 0.3 + 0.5 * noise(at * vec2(0.3, 0.5) + seed);
    return 0.12 * step(0.7, fract(stone.own * 17.0)) + 0.9 * max(joint(level, press), joint(upright, press + 0.05));
}

// Returns the ink of the wall. at: as in stones; fall: depth below the floor, which may rise.
float wall(vec2 at, float fall) {
    float wet = sway(at * vec2(0.11, 0.3) + seed) + 0.02 * noise(3.0 * at); // large pale patches
    float turned = 0.9 * noise(0.09 * (at.x - fall), seed) + 0.6 * wet - 0.2 * fall - 0.65; // parts of the wall are turned away from the light
    float underFloor = 0.3 + 0.7 * noise(0.25 * at.x, seed) + 0.1 * jagged(2.0 * at.x, seed) - fall;
    float ink = 0.44 + 0.14 * leaves(wet - 0.5) + 0.2 * leaves(turned) + 0.2 * leaves(turned - 0.12) + 0.35 * leaves(underFloor);
    return ink + stones(at);
}
