#include "marks"

// Steps that are cut into a slope, seen aslant as slabs are.
uniform float stairs;   // height of the steps; 0: none, it was never hewn
uniform float level;    // height of the line's left end: whatever was laid in courses is counted from there
uniform vec4 corners1, corners2, corners3, corners4; // of the climb that is nearest, hewn or not, two in each

float air = 99.0;       // how far a place lies below it, where there are steps
float floorInk;         // of what she stands on
float riser = 0.0;      // ink of the front of a step, and of all edges

// Negative between its first step and its last.
float toClimb(float x) { return max(corners1.x - x, x - corners4.z) + (corners1.x == corners4.z ? 99.0 : 0.0); }

bool climbs() { return stairs > 0.0 && toClimb(place.x) < 0.0; }

// What lies between two steps: from where to where it goes, and how high it is.
struct Tread { float left, right, height; };

vec2 cornerOfClimb(int i) {
    vec4 two = i < 2 ? corners1 : i < 4 ? corners2 : i < 6 ? corners3 : corners4;
    return i % 2 == 0 ? two.xy : two.zw;
}

// All steps of a flight are alike. At its upper end lies a landing, which is longer than a tread.
Tread treadAt(float x) {
    const float landing = 0.6;
    Tread found = Tread(-1000.0, 1000.0, corners1.y);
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

const float behind = 0.45; // so far above the line the floor ends
const float steep = 0.1;   // so far to the side steps lead for one unit towards us

// Beside the steps, on our side, a border of slabs climbs with them: so far below the line it begins.
const float bordered = 0.32;

// Finds what is seen at a place above that border, and whether it is a step. What lies further to the right is nearer to us, and hides the rest.
bool onStep() {
    bool found = false;
    air = -1.0;
    Tread tread = treadAt(place.x - steep * behind), before = treadAt(tread.left - 0.001);
    for (int i = 0; i < 4; i++) {
        float near = tread.height - place.y, x = place.x + steep * near, chip = 0.05 * wet();
        Tread next = treadAt(tread.right + 0.001);
        if (near > -behind && x > tread.left && x < tread.right) {
            air = near + behind;
            if (before.height + behind < place.y) air = min(air, 0.74 * (x - tread.left)); // it is beside it, too
            floorInk = 0.04 + 0.12 * hash(vec2(tread.height, seed));
            found = tread.right - tread.left < 4.0;
            riser = 0.6 * sharp(0.03 + chip - x + tread.left) * step(before.height, tread.height);
            if (next.height > tread.height) riser = max(riser, 0.55 * sharp(0.2 + chip - tread.right + x)); // it lies in the next one's shade
        }
        near = (tread.right - place.x) / steep;
        if (near > -behind && place.y + near < tread.height && place.y + near > next.height) {
            air = near + behind;
            riser = 0.55;
            found = true;
        }
        before = tread;
        tread = next;
    }
    return found;
}
