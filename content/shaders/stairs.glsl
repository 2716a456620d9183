#include "marks"

// Flights of steps in slopes of the ground. They are seen at an angle, as its slabs are.
uniform float stairs; // height of a step in world units; 0 for slopes without steps
uniform float level; // height of the left end of the ground line; rows of stones are counted from there
// Corners of the nearest slope from left to right, two in each value. The last one is repeated until all are filled.
uniform vec4 corners1, corners2, corners3, corners4;

float air = 99.0; // where there are steps: depth of this pixel below the back edge of the floor
float floorInk; // ink of the floor at this pixel

// Returns the horizontal distance from the slope, negative within it. If there is none, the result is large.
float toClimb(float x) { return max(corners1.x - x, x - corners4.z) + (corners1.x == corners4.z ? 99.0 : 0.0); }

const float behind = 0.45; // the back edge of the floor is this far above the ground line
const float coping = 0.95, kerb = 0.4; // its front edge is this far below; height of the front side of slabs

// Like `slant`, for the edges of steps. It is smaller, so that more of each step is visible.
const float steep = 0.4;

// Returns whether this pixel can belong to steps.
bool climbs() { return stairs > 0.0 && toClimb(place.x) < steep * (behind + coping); }

// The level part of a step: its left and right end, and its height.
struct Tread { float left, right, height; };

// Returns a corner of the slope. i: from 0 to 7.
vec2 cornerOfClimb(int i) {
    vec4 two = i < 2 ? corners1 : i < 4 ? corners2 : i < 6 ? corners3 : corners4;
    return i % 2 == 0 ? two.xy : two.zw;
}

// Returns the tread at x. All treads of a flight are equally long, except for the landing at its upper end, which is longer.
Tread treadAt(float x) {
    const float landing = 0.6;
    const float far = 1.0e6; // farther than any scene reaches
    Tread found = Tread(-far, far, corners1.y);
    for (int i = 0; i < 7; i++) {
        vec2 from = cornerOfClimb(i), to = cornerOfClimb(i + 1);
        float rise = to.y - from.y, steps = max(floor(abs(rise) / stairs + 0.5), 1.0), pace = (to.x - from.x) / (steps + landing);
        if (rise == 0.0) continue;
        float first = from.x + pace * (rise > 0.0 ? 0.5 : 0.5 + landing), passed = clamp(floor((x - first) / pace) + 1.0, 0.0, steps);
        found.height += rise * passed / steps;
        if (passed > 0.0) found.left = first + pace * (passed - 1.0);
        if (passed < steps) found.right = min(found.right, first + pace * passed);
    }
    return found;
}

// Returns 0 along the steps, and 1 from two units beside them on.
float besideClimb() { return stairs > 0.0 ? clamp(0.5 * (toClimb(place.x) - steep * (behind + coping)), 0.0, 1.0) : 1.0; }

// Returns the position of this pixel, moved a little at random along steps, so that their edges look worn.
vec2 unworn() {
    float along = clamp(2.0 * (steep * (behind + coping) - toClimb(place.x)), 0.0, 1.0);
    vec2 large = vec2(noise(place * vec2(0.9, 1.5)), noise(0.7 * place.x, seed));
    vec2 small = vec2(jagged(4.9 * place.y, seed), jagged(2.9 * place.x, seed));
    return place + along * (vec2(0.14, 0.1) * (large - 0.5) + vec2(0.1, 0.05) * (small - 0.5));
}

// Finds the step, or the level floor before or behind the flight, that is visible at this pixel. What is farther to the right is nearer to the
// camera, and hides the rest. Returns the depth below the height of that step, and sets air and floorInk.
// isStep: set to false on level floor; edge: set to the ink of the line where one step meets the next.
float onStep(out bool isStep, out float edge) {
    const float deep = behind + coping;
    vec2 at = unworn();
    Tread tread = treadAt(at.x + steep * deep), next = treadAt(tread.right + 0.001);
    bool found = false;
    edge = 0.0;
    for (int i = 0; i < 5; i++) {
        float fromLine = tread.height - at.y, x = at.x + steep * (fromLine + behind);
        found = i == 0 && fromLine > coping || fromLine > -behind && x > tread.left && x < tread.right;
        if (found) break;
        next = tread;
        tread = treadAt(tread.left - 0.001);
        air = (tread.right - at.x) / steep;
        float up = at.y + air - behind;
        if (air > 0.0 && air < deep && up > next.height && up < tread.height) { // the dark side of a step
            isStep = true;
            floorInk = 1.1;
            return air - behind;
        }
    }
    float fromLine = tread.height - at.y, own = hash(vec2(tread.height, seed));
    air = found ? min(fromLine, coping) + behind : -1.0;
    isStep = tread.right - tread.left < 4.0;
    float x = at.x + steep * air, rise = next.height - tread.height, shade = rise > 0.0 ? 0.1 + steep * rise + 0.1 * wet() : 0.03 * wet();
    edge = 1.2 * sharp(0.02 + 0.1 * wet() - x + tread.left);
    if (isStep) edge = max(edge, 1.2 * sharp(shade - tread.right + x));
    else if (rise > 0.0) edge = max(edge, 0.25 * leaves(0.45 + 0.3 * jagged(2.3 * air, own) - tread.right + x)); // shadow of the lowest step
    floorInk = fromLine > coping ? 0.3 + 0.25 * own : max(edge, 0.04 + 0.1 * own + 0.25 * hairs(vec2(x, air + 9.0 * own), 0.6 - 0.6 * air));
    if (!isStep) return fromLine;
    float corner = at.x + steep * deep - tread.left; // some steps have lost a corner
    return fromLine + max(0.45 * own - 0.1 - 0.8 * corner, 0.0);
}
