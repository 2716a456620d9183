#include "marks"

// Steps that are cut into a slope, seen aslant as slabs are.
uniform float level;    // height of the line's left end: whatever was laid in courses is counted from there
uniform float firstStep, lastStep; // where the climb begins and ends that is nearest; none: both are 0

const float slant = 0.9;

float top;              // how far a place lies below the back edge of the floor, with the steps that are cut into it
float riser = 0.0;      // ink of the front of a step

float steepness() { return max(abs(tint.z), abs(tint.w)); }

// Negative between its first step and its last.
float toClimb(float x) { return max(firstStep - x, x - lastStep) + (firstStep == lastStep ? 99.0 : 0.0); }

// Landings are broad steps.
bool climbs() { return stairs > 0.0 && (steepness() > 0.02 || toClimb(place.x) < 0.0); }

// Height of the tread so far to the right of here. Every corner of the line lies on one.
float stepAt(float aside) {
    float height = place.y + uv.y + abs(aside) * (aside < 0.0 ? tint.z : tint.w) + page;
    return level + stairs * floor((height - level) / stairs + 0.5) - page;
}

// Where between two places the next step begins, counted towards the back.
float jumpBetween(float low, float high, float tread) {
    for (int i = 0; i < 6; i++) {
        float middle = 0.5 * (low + high);
        if (abs(stepAt(-slant * middle) - tread) > 0.02) high = middle; else low = middle;
    }
    return high;
}

// Goes from the front edge back to the first tread or riser that is seen here.
void climb(float rise, float lip) {
    const float paces = 10.0;
    float pace = (rise + lip) / paces, up = -lip, tread = stepAt(slant * lip);
    top = rise + tread - place.y;
    if (top > rise + lip) return; // below all of them
    for (float i = 0.0; i < paces; i++) {
        float next = up + pace, other = stepAt(-slant * next);
        bool isStep = abs(other - tread) > 0.02;
        float until = isStep ? jumpBetween(up, next, tread) : next;
        top = rise + tread - place.y;
        if (tread + until >= place.y) break;
        if (isStep && other + until >= place.y) {
            float part = place.y - until - tread;
            riser = 0.6 + 0.5 * hairs() + smoothstep(0.07, 0.03, min(part, other - tread - part));
            top = rise - until;
            return;
        }
        top = rise + other - place.y;
        if (other + next >= place.y) break;
        up = next;
        tread = other;
    }
    if (top <= 0.0) return; // air
    float aside = -slant * (rise - top);
    riser = 1.3 * step(0.02, abs(stepAt(aside + 0.04) - stepAt(aside - 0.04)));
}
