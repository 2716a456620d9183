#include "marks"

// Steps that are cut into a slope, seen aslant as slabs are.
uniform float stairs;   // height of the steps; 0: none, it was never hewn
uniform float level;    // height of the line's left end: whatever was laid in courses is counted from there
uniform vec4 corners1, corners2, corners3, corners4; // of the climb that is nearest, hewn or not, two in each

float top;              // how far a place lies below the back edge of the floor, with the steps that are cut into it
float riser = 0.0;      // ink of the front of a step, and of the edges of both its treads
float worn = -1.0;      // so much a step is; less than nothing: there are slabs

// Negative between its first step and its last.
float toClimb(float x) { return max(corners1.x - x, x - corners4.z) + (corners1.x == corners4.z ? 99.0 : 0.0); }

const float besideClimb = 1.5; // steps reach as far to either side, seen aslant
bool climbs() { return stairs > 0.0 && toClimb(place.x) < besideClimb; }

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

const float steep = 0.06; // steps lead away less aslant than slabs, or they would look as if they fell over

// The edge of a step, so far away to the side.
float nosing(float away) { return 0.7 * sharp(0.02 + 0.05 * wet() - 0.9 * away); }

float wornOf(Tread tread) { return tread.right - tread.left < 4.0 ? hash(vec2(tread.height, seed)) : -1.0; }

// Goes from the front edge back to the first tread or front of a step that is seen here.
void climb(float rise, float lip) {
    float front = place.x + steep * lip;
    Tread tread = treadAt(front);
    top = rise + tread.height - place.y;
    worn = wornOf(tread);
    if (top > rise + lip) { // below all of them
        riser = nosing(min(front - tread.left, tread.right - front));
        return;
    }
    float up = (place.x - tread.left) / steep; // so far back this tread goes here
    for (int i = 0; i < 6 && up < rise && tread.height + up < place.y; i++) {
        Tread next = treadAt(tread.left - 0.001);
        if (next.height + up >= place.y) {
            top = rise - up;
            riser = 0.7 + nosing(steep * min(next.height + up - place.y, place.y - up - tread.height));
            return;
        }
        tread = next;
        up = (place.x - tread.left) / steep;
    }
    top = rise + tread.height - place.y;
    worn = wornOf(tread);
    float x = place.x + steep * (top - rise);
    Tread before = treadAt(tread.left - 0.001), after = treadAt(tread.right + 0.001);
    float toRight = tread.right - x;
    if (after.height > tread.height) { // it hides some of this one, and shades more
        toRight = tread.right + steep * max(place.y - after.height, -lip) - place.x;
        riser = 0.7 * sharp(0.2 - toRight);
    }
    riser = max(riser, nosing(min(x - tread.left, toRight)));
    if (before.height + rise < place.y) top = min(top, 0.74 * (x - tread.left)); // air is beside it
}

// back: from the far edge of the step, 0..1; beyond that its front.
float stepInk(float back) {
    return back > 1.0 ? 0.35 : 0.04 + 0.12 * worn;
}
