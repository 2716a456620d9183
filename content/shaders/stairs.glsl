#include "marks"

// Steps that are cut into a slope, seen aslant as slabs are.
uniform float stairs;   // height of the steps; 0: none, it was never hewn
uniform float level;    // height of the line's left end: whatever was laid in courses is counted from there
uniform vec4 corners1, corners2, corners3, corners4; // of the climb that is nearest, hewn or not, two in each

float top;              // how far a place lies below the back edge of the floor, with the steps that are cut into it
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

const float flight = 0.3, steep = 0.1; // so far behind the line steps reach, and to the side for one unit towards us

// Beside the steps, on our side, a border of slabs climbs with them: so far below the line it begins.
const float bordered = 0.32;

// What is seen of the steps at a place above that border. What lies further to the right is nearer to us there, and hides the rest.
void climb() {
    top = -1.0;
    Tread tread = treadAt(place.x - steep * flight), before = treadAt(tread.left - 0.001);
    for (int i = 0; i < 4; i++) {
        float near = tread.height - place.y, x = place.x + steep * near, chip = 0.05 * wet();
        Tread next = treadAt(tread.right + 0.001);
        if (near > -flight && x > tread.left && x < tread.right) {
            top = near + flight;
            if (before.height + flight < place.y) top = min(top, 0.74 * (x - tread.left)); // air is beside it
            floorInk = 0.04 + 0.12 * hash(vec2(tread.height, seed));
            riser = 0.6 * sharp(0.03 + chip - x + tread.left) * step(before.height, tread.height);
            if (next.height > tread.height) riser = max(riser, 0.55 * sharp(0.2 + chip - tread.right + x)); // it lies in the next one's shade
        }
        near = (tread.right - place.x) / steep;
        if (near > -flight && place.y + near < tread.height && place.y + near > next.height) {
            top = near + flight;
            riser = 0.55;
        }
        before = tread;
        tread = next;
    }
}
