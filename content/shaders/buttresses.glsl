#include "hollow"

// Rock that nobody laid stands in buttresses, no two neighbours of one width. Each has a crooked ridge, which comes down from the edge of the floor:
// light lies to the left of that, and to its right one pull of a large brush goes down, wet at the ridge and torn at its other side.
uniform float floats;   // 1: there is air below it
uniform vec4 cliff;      // where the picture of the rock lies on its page
uniform float cliffPage;
uniform vec4 hollow, nextHollow; // the two that are nearest
vec4 rooted = vec4(0.0); // the hollow in which the roots of a tree lie
const vec2 cliffSize = vec2(54.0, 8.4); // in units

// The nearer of the two hollows; one without a width isn't there.
vec4 nearest() {
    vec2 away = abs(place.x - vec2(hollow.x, nextHollow.x)) - vec2(hollow.z, nextHollow.z) + 999.0 * step(vec2(hollow.z, nextHollow.z), vec2(0.0));
    return away.y < away.x ? nextHollow : hollow;
}

// What the picture of the rock shows at a place of it: 0 black, 1 paper.
float painted(vec2 at) {
    vec4 found = textureLod(picture, vec3(mix(cliff.xy, cliff.zw, at), cliffPage), 0.0);
    return clamp((found.r / max(found.a, 0.01) - 0.1) / 0.86, 0.02, 1.0);
}

// A ridge: where it begins below the floor, where it is at this depth, how much it leans, and a number of its own.
struct Ridge { float head, x, lean, own; };

float bent(float x) { return abs(fract(x) - 0.5); }

Ridge ridgeFrom(float head, float lean, float own, float down) {
    float bend = 1.5 * (bent(0.19 * down + own) - bent(own)) + 0.3 * bent(0.61 * down + 5.0 * own) + 0.08 * bent(1.7 * down + 9.0 * own);
    return Ridge(head, head + lean * down + bend, lean, own);
}

const float breadth = 9.0; // of a buttress, on average

// A narrow buttress, a wide one and one between them come in turns. A narrow one is broad at its foot.
Ridge ridgeOf(float number, float down) {
    float turn = mod(number, 3.0), own = hash(vec2(number, seed)), lean = 0.15 + 0.5 * own;
    float aside = turn == 0.0 ? 0.5 : turn == 1.0 ? 0.0 : 0.55;
    return ridgeFrom(breadth * (number + 0.18 + aside + 0.04 * own), aside == 0.0 ? lean : -lean, fract(own * 37.0), down);
}

// The nearest ridge that begins on this side of a place. side: -1 or 1.
Ridge ridgeBeside(float x, float side, float down) {
    Ridge found = ridgeOf(floor(x / breadth), down);
    if ((found.head - x) * side < 0.0) found = ridgeOf(floor(x / breadth) + side, down);
    return found;
}

// How soon the hairs of a brush run dry which is pulled along x.
float dryness(vec2 p, float own) {
    vec2 at = 1.3 * p.yx / cliffSize + own;
    return (painted(0.005 + 0.99 * abs(2.0 * fract(0.5 * at) - 1.0)) - 0.2) / 0.6;
}

// 1 where a hair still leaves ink: the picture has no finer ones.
float holds(float ink) { return clamp(11.0 * ink + 0.5, 0.0, 1.0); }

// Ink to the right of a ridge. wide: so far the pull reaches. full: 1 where the brush had been filled anew.
float turnedAway(Ridge ridge, float wide, float full, float fall) {
    float aside = place.x - ridge.x, turn = ridge.lean + (ridge.own < 0.5 ? -0.15 - 0.4 * ridge.own : 0.5 * ridge.own);
    vec2 p = rotated(vec2(fall, place.x - ridge.head), turn);
    float dry = dryness(p, ridge.own), inside = wide * cos(turn) - p.y;
    float load = min(0.3 + 0.45 * inside, 1.2 - 0.07 * min(aside, 3.0) + 0.4 * full) - 0.12 * max(fall - 2.4, 0.0) - dry;
    float poured = min(1.3 + 1.7 * ridge.own, 0.6 * wide) * exp(-0.4 * aside) - fall; // from the edge of the floor
    float ink = 0.8 * holds(load + 0.1 * clamp(inside, 0.0, 3.0)) + 0.45 * holds(load) + 0.45 * holds(load - 0.2) + holds(0.67 * poured - dry);
    return ink * (1.12 - 0.35 * dry) * step(0.0, aside);
}

// A lit face that ends at a ridge. Where it is broad, there is a fold in it, and a grey plane beyond that.
float lit(Ridge end, float broad, float fall, float down) {
    Ridge fold = ridgeFrom(end.head - 0.4 * broad, 0.6 * end.own - 0.3, fract(end.own * 7.0), down);
    vec2 p = rotated(vec2(fall, place.x - fold.head), fold.lean + 0.6 * fold.own - 0.2);
    float dry = dryness(p, fold.own), load = min(0.3 + 0.3 * (0.4 * broad - p.y), 0.5) - 0.06 * fall - dry;
    float grey = step(4.5, broad) * step(fold.x, place.x) * (0.16 * holds(load + 0.2) + 0.24 * holds(load));
    float shade = 0.35 * holds(1.05 - 0.4 * fall - dry) + 0.45 * holds(0.75 - 0.5 * fall - dry); // of the floor
    return 0.5 + 0.1 * holds(0.28 - dry) + 0.1 * holds(0.1 - dry) + max(grey, shade);
}

// Which part of a buttress turns from the light.
float darkPart(Ridge ridge) { return 0.3 + 0.3 * fract(5.0 * ridge.own); }

// Ink on such rock.
float buttress(float fall) {
    float down = min(fall, 7.4), number = floor(place.x / breadth);
    Ridge ridge = ridgeOf(number, down), next = ridge;
    if (place.x < ridge.x) ridge = ridgeOf(number - 1.0, down);
    else next = ridgeOf(number + 1.0, down);
    float wide = darkPart(ridge) * (next.head - ridge.head), full = 0.0;

    vec4 lies = rooted.z > 0.0 ? rooted : nearest();
    if (lies.z > 0.0) { // what lies in the rock has one dark plane for itself
        const float margin = 2.5;
        float first = lies.x - lies.z + margin, last = lies.x + lies.z - margin;
        Ridge before = ridgeBeside(first - 3.0, -1.0, down), own = ridgeFrom(first, 0.2, 0.52, down), after = ridgeBeside(last, 1.0, down);
        if (place.x > before.x && place.x < after.x) {
            bool isIn = place.x > own.x;
            wide = isIn ? last - first - 1.5 : darkPart(before) * (first - before.head);
            full = float(isIn);
            if (isIn) ridge = own; else ridge = before;
            if (isIn) next = after; else next = own;
        }
    }
    return max(turnedAway(ridge, wide, full, fall), lit(next, next.head - ridge.head - wide, fall, down));
}
