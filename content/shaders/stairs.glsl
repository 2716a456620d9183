#include "marks"

// Steps that are cut into a slope, seen aslant as slabs are.
uniform float stairs;   // height of the steps; 0: none, it was never hewn
uniform float level;    // height of the line's left end: whatever was laid in courses is counted from there
uniform vec4 corners1, corners2, corners3, corners4; // of the climb that is nearest, hewn or not, two in each

float top;              // how far a place lies below the back edge of the floor, with the steps that are cut into it
float riser = 0.0;      // ink of the front of a step, and of the shade below it
bool onStep = false;

// Negative between its first step and its last.
float toClimb(float x) { return max(corners1.x - x, x - corners4.z) + (corners1.x == corners4.z ? 99.0 : 0.0); }

bool climbs() { return stairs > 0.0 && toClimb(place.x) < 1.5; } // steps reach as far to either side, seen aslant

// How far this flight has risen here, in steps of one height.
float risen(float x, vec2 from, vec2 to) {
    float rise = to.y - from.y, steps = max(floor(abs(rise) / stairs + 0.5), 1.0);
    return rise * floor(clamp((x - from.x) / max(to.x - from.x, 0.01), 0.0, 1.0) * steps + 0.5) / steps;
}

float treadAt(float x) {
    return corners1.y + risen(x, corners1.xy, corners1.zw) + risen(x, corners1.zw, corners2.xy) + risen(x, corners2.xy, corners2.zw)
        + risen(x, corners2.zw, corners3.xy) + risen(x, corners3.xy, corners3.zw)
        + risen(x, corners3.zw, corners4.xy) + risen(x, corners4.xy, corners4.zw);
}

// How far steps lead aside towards the back. Those that rise to the right are seen from the other side, or they would hide their fronts.
float leaning() { return mix(slant, -0.7, smoothstep(0.0, 0.01, tint.w - tint.z)); }

// Where between two places the next step begins, counted towards the back.
float jumpBetween(float low, float high, float tread, float lean) {
    for (int i = 0; i < 6; i++) {
        float middle = 0.5 * (low + high);
        if (abs(treadAt(place.x - lean * middle) - tread) > 0.02) high = middle; else low = middle;
    }
    return high;
}

// Goes from the front edge back to the first tread or riser that is seen here.
void climb(float rise, float lip) {
    const float paces = 10.0;
    float lean = leaning(), pace = (rise + lip) / paces, up = -lip, height = treadAt(place.x + lean * lip);
    top = rise + height - place.y;
    if (top > rise + lip) return; // below all of them
    for (float i = 0.0; i < paces; i++) {
        float next = up + pace, other = treadAt(place.x - lean * next);
        bool isStep = abs(other - height) > 0.02;
        float until = isStep ? jumpBetween(up, next, height, lean) : next;
        top = rise + height - place.y;
        if (height + until >= place.y) break;
        if (isStep && other + until >= place.y) {
            float part = place.y - until - height;
            riser = 0.6 + 0.5 * wet() + smoothstep(0.07, 0.03, min(part, other - height - part));
            top = rise - until;
            return;
        }
        top = rise + other - place.y;
        if (other + next >= place.y) break;
        up = next;
        height = other;
    }
    if (top <= 0.0) return; // air
    float x = place.x + lean * (top - rise), here = treadAt(x), before = treadAt(x - 0.6), after = treadAt(x + 0.6);
    onStep = abs(after - before) > 0.02;
    float shade = 0.0; // below the next step
    for (float i = 1.0; i < 5.0; i++) shade += 0.16 * step(here + 0.02, max(treadAt(x - 0.1 * i), treadAt(x + 0.1 * i)));
    riser = 1.3 * step(0.02, abs(treadAt(x + 0.03) - treadAt(x - 0.03))) + shade * (0.6 + 0.6 * wet());
}

// Each is two stones, laid end to end and worn in the middle.
float stepInk(float back) {
    float number = floor(treadAt(place.x) / stairs + 0.5), meet = 0.3 + 0.4 * hash(vec2(number, seed));
    float worn = hairs(vec2(top, place.x), 0.25 + 0.5 * hash(vec2(number, 5.0)));
    return 0.08 + 0.3 * worn + joint(abs(back - meet) * 1.4, 0.45);
}
