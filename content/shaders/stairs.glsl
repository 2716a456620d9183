#include "marks"

// Steps that are cut into a slope, seen aslant as slabs are.
uniform float stairs;   // height of the steps; 0: none, it was never hewn
uniform float level;    // height of the line's left end: whatever was laid in courses is counted from there
uniform vec4 corners1, corners2, corners3, corners4; // of the climb that is nearest, hewn or not, two in each

float air = 99.0;       // how far a place lies below it, where there are steps
float floorInk;         // of what she stands on

// Negative between its first step and its last.
float toClimb(float x) { return max(corners1.x - x, x - corners4.z) + (corners1.x == corners4.z ? 99.0 : 0.0); }

const float behind = 0.45; // so far above the line the floor ends
const float coping = 0.95, kerb = 0.4; // ... and below it; front of slabs

// How far to the left steps lead for one unit towards us: less than slabs do, so that more is seen of each.
const float steep = 0.4;

bool climbs() { return stairs > 0.0 && toClimb(place.x) < steep * (behind + coping); }

// What lies between two steps: from where to where it goes, and how high it is.
struct Tread { float left, right, height; };

vec2 cornerOfClimb(int i) {
    vec4 two = i < 2 ? corners1 : i < 4 ? corners2 : i < 6 ? corners3 : corners4;
    return i % 2 == 0 ? two.xy : two.zw;
}

// All steps of a flight are alike. At its upper end lies a landing, which is longer than a tread.
Tread treadAt(float x) {
    const float landing = 0.6;
    const float far = 1.0e6; // scenes are long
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

// 1 away from the steps, 0 along them.
float besideClimb() { return stairs > 0.0 ? clamp(0.5 * (toClimb(place.x) - steep * (behind + coping)), 0.0, 1.0) : 1.0; }

// This place as it was when the steps were new. Feet and frost have bent every edge since.
vec2 unworn() {
    float along = clamp(2.0 * (steep * (behind + coping) - toClimb(place.x)), 0.0, 1.0);
    vec2 large = vec2(noise(place * vec2(0.9, 1.5)), noise(0.7 * place.x, seed));
    vec2 small = vec2(jagged(4.9 * place.y, seed), jagged(2.9 * place.x, seed));
    return place + along * (vec2(0.14, 0.1) * (large - 0.5) + vec2(0.1, 0.05) * (small - 0.5));
}

// What is seen at a place: a step, or what is level before and behind the flight. What lies further to the right is nearer to us, and hides the rest.
// Returns how far below the height of that it is. edge: ink where one step meets the next.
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
        if (air > 0.0 && air < deep && up > next.height && up < tread.height) { // its side, in the shade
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
    else if (rise > 0.0) edge = max(edge, 0.25 * leaves(0.45 + 0.3 * jagged(2.3 * air, own) - tread.right + x)); // its shade
    floorInk = fromLine > coping ? 0.3 + 0.25 * own : max(edge, 0.04 + 0.1 * own + 0.25 * hairs(vec2(x, air + 9.0 * own), 0.6 - 0.6 * air));
    if (!isStep) return fromLine;
    float corner = at.x + steep * deep - tread.left; // some have lost one
    return fromLine + max(0.45 * own - 0.1 - 0.8 * corner, 0.0);
}
