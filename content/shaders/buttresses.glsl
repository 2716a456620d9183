#include "hollow"

// Natural rock below a floor. It forms buttresses of different widths, and a crooked ridge runs down each of them from the edge of the floor. To the
// left of the ridge the rock is lit. To its right it is dark: there a large brush went down, wet at the ridge and dry at the other side.
uniform float floats; // 1 for floating ground, 0 for ground that reaches down out of view
uniform vec4 cliff; // left, top, right and bottom of the rock's image on its texture layer
uniform float cliffPage; // that layer
uniform vec4 hollow, nextHollow; // the nearest hollows on both sides (see hollow.glsl)
vec4 rooted = vec4(0.0); // replaces them where the roots of a tree are in the rock
const vec2 cliffSize = vec2(54.0, 8.4); // size that the image covers, in world units

// Returns the nearer one of the two hollows. Those without a width don't exist.
vec4 nearest() {
    vec2 away = abs(place.x - vec2(hollow.x, nextHollow.x)) - vec2(hollow.z, nextHollow.z) + 999.0 * step(vec2(hollow.z, nextHollow.z), vec2(0.0));
    return away.y < away.x ? nextHollow : hollow;
}

// Returns the brightness of the rock's image, from 0 (black) to 1 (paper). at: from (0, 0) to (1, 1).
float painted(vec2 at) {
    vec4 found = textureLod(picture, vec3(mix(cliff.xy, cliff.zw, at), cliffPage), 0.0);
    return clamp((found.r / max(found.a, 0.01) - 0.1) / 0.86, 0.02, 1.0);
}

// A ridge. head: its x position at the floor; x: its x position at the depth of this pixel; lean: units to the right for each unit down; own: a
// random number from 0 to 1.
struct Ridge { float head, x, lean, own; };

// Returns a triangle wave from 0 to 0.5.
float bent(float x) { return abs(fract(x) - 0.5); }

// Returns a ridge with random bends. down: depth below the floor.
Ridge ridgeFrom(float head, float lean, float own, float down) {
    float bend = 1.5 * (bent(0.19 * down + own) - bent(own)) + 0.3 * bent(0.61 * down + 5.0 * own) + 0.08 * bent(1.7 * down + 9.0 * own);
    return Ridge(head, head + lean * down + bend, lean, own);
}

const float breadth = 9.0; // average width of a buttress

// Returns the ridge with this number, from left to right. Narrow, wide and medium buttresses take turns. A narrow one gets broader towards its foot.
Ridge ridgeOf(float number, float down) {
    float turn = mod(number, 3.0), own = hash(vec2(number, seed)), lean = 0.15 + 0.5 * own;
    float aside = turn == 0.0 ? 0.5 : turn == 1.0 ? 0.0 : 0.55;
    return ridgeFrom(breadth * (number + 0.18 + aside + 0.04 * own), aside == 0.0 ? lean : -lean, fract(own * 37.0), down);
}

// Returns the nearest ridge that begins to the left of x (side -1) or to its right (side 1).
Ridge ridgeBeside(float x, float side, float down) {
    Ridge found = ridgeOf(floor(x / breadth), down);
    if ((found.head - x) * side < 0.0) found = ridgeOf(floor(x / breadth) + side, down);
    return found;
}

// Returns how early the bristle at p runs dry, in a stroke along the x axis. The rock's image serves as noise.
float dryness(vec2 p, float own) {
    vec2 at = 1.3 * p.yx / cliffSize + own;
    return (painted(0.005 + 0.99 * abs(2.0 * fract(0.5 * at) - 1.0)) - 0.2) / 0.6;
}

// Returns 1 where ink is above 0, and 0 below. The edge is as soft as the bristles in the rock's image.
float holds(float ink) { return clamp(11.0 * ink + 0.5, 0.0, 1.0); }

// Returns the ink on the dark side of a ridge, and 0 to the left of the ridge. wide: width of the dark side; full: 1 if the brush was filled again
// before it; fall: depth below the floor.
float turnedAway(Ridge ridge, float wide, float full, float fall) {
    float aside = place.x - ridge.x, turn = ridge.lean + (ridge.own < 0.5 ? -0.15 - 0.4 * ridge.own : 0.5 * ridge.own);
    vec2 p = rotated(vec2(fall, place.x - ridge.head), turn);
    float dry = dryness(p, ridge.own), inside = wide * cos(turn) - p.y;
    float load = min(0.3 + 0.45 * inside, 1.2 - 0.07 * min(aside, 3.0) + 0.4 * full) - 0.12 * max(fall - 2.4, 0.0) - dry;
    float poured = min(1.3 + 1.7 * ridge.own, 0.6 * wide) * exp(-0.4 * aside) - fall; // ink that ran down from the edge of the floor
    float ink = 0.8 * holds(load + 0.1 * clamp(inside, 0.0, 3.0)) + 0.45 * holds(load) + 0.45 * holds(load - 0.2) + holds(0.67 * poured - dry);
    return ink * (1.12 - 0.35 * dry) * step(0.0, aside);
}

// Returns the ink on a lit side, which ends at the ridge to its right. A broad one has a fold, and is grey beyond that. broad: its width.
float lit(Ridge end, float broad, float fall, float down) {
    Ridge fold = ridgeFrom(end.head - 0.4 * broad, 0.6 * end.own - 0.3, fract(end.own * 7.0), down);
    vec2 p = rotated(vec2(fall, place.x - fold.head), fold.lean + 0.6 * fold.own - 0.2);
    float dry = dryness(p, fold.own), load = min(0.3 + 0.3 * (0.4 * broad - p.y), 0.5) - 0.06 * fall - dry;
    float grey = step(4.5, broad) * step(fold.x, place.x) * (0.16 * holds(load + 0.2) + 0.24 * holds(load));
    float shade = 0.35 * holds(1.05 - 0.4 * fall - dry) + 0.45 * holds(0.75 - 0.5 * fall - dry); // shadow of the floor
    return 0.5 + 0.1 * holds(0.28 - dry) + 0.1 * holds(0.1 - dry) + max(grey, shade);
}

// Returns which part of a buttress is dark, from 0 to 1.
float darkPart(Ridge ridge) { return 0.3 + 0.3 * fract(5.0 * ridge.own); }

// Returns the ink on natural rock at this pixel. fall: depth below the floor.
float buttress(float fall) {
    float down = min(fall, 7.4), number = floor(place.x / breadth);
    Ridge ridge = ridgeOf(number, down), next = ridge;
    if (place.x < ridge.x) ridge = ridgeOf(number - 1.0, down);
    else next = ridgeOf(number + 1.0, down);
    float wide = darkPart(ridge) * (next.head - ridge.head), full = 0.0;

    vec4 lies = rooted.z > 0.0 ? rooted : nearest();
    if (lies.z > 0.0) { // an object in the rock has one large dark side to itself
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
