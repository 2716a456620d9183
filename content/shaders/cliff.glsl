#include "paving"

// What a floor lies on: a few large planes, each of them one wash. Black is left to clefts and joints.
// p: along the floor, and down from it.
uniform vec4 hollow, nextHollow; // where something is buried, to the left and to the right: its middle, its foot and half its width; 0: none

// 1 where a hair still leaves ink, however far it was drawn out: what is dry there is torn, and never blurred.
float leaves(float ink) { return clamp(ink / clamp(1.5 * fwidth(ink), 0.01, 0.4) + 0.5, 0.0, 1.0); }

// 0..1: how soon the side of a large brush runs dry that is pulled along x.
float streaks(vec2 p) { return 0.6 * noise(vec2(0.12 * p.x, 1.3 * p.y + seed)) + 0.4 * noise(vec2(0.35 * p.x, 4.7 * p.y)); }

float dim = 0.0; // 1: something is buried here

// A plane on which something lies is dark as a whole: most where that is, and less towards its ends.
// x: of this place, if the plane stood upright; above: so far below the plane's upper border.
void darken(Fold plane, float x, float above, vec4 hollow) {
    const float ragged = 5.0; // what is buried ends so far before the sides of its hollow
    float away = x - hollow.x, toPlane = max(away - plane.left, -away - plane.right);
    if (hollow.z == 0.0 || toPlane > hollow.z - ragged || place.y + above < hollow.y + 1.5) return;
    dim = max(dim, smoothstep(hollow.z + 8.0, hollow.z - ragged, abs(away)) * smoothstep(-3.0, 2.5, place.y - hollow.y));
}

void darken(Fold plane, float x, float above) {
    darken(plane, x, above, hollow);
    darken(plane, x, above, nextHollow);
}

// Slabs that lean on each other. From the cleft between two a plane in the shade reaches up to a ridge, and beyond that the rock is bare.
float crag(vec2 p) {
    float x = p.x - 0.5 * p.y + 1.2 * jagged(0.42 * p.y, seed);
    Fold slab = foldAt(x, 14.0);
    float ridge = 0.85 * (slab.left + slab.right) * jagged(0.25 * p.y + 7.0 * slab.own, slab.own), shade = ridge - slab.left;
    float press = noise(vec2(0.5 * p.y, 40.0 * slab.own)), dry = 2.2 * (streaks(rotated(p, 0.95)) - 0.5);
    darken(slab, x + 1.0, 99.0);
    float washes = 0.6 * leaves(shade + dry) + 0.5 * leaves(shade - 0.5 * ridge + 1.4 * dry);
    return 0.2 * slab.own + washes + 1.6 * sharp(max(0.4 * press * press - slab.left, -slab.right));
}

// Stone was cut out of it in storeys. Each lies in the shade of the one above it.
float quarry(vec2 p) {
    const float high = 2.9;
    float y = p.y + 1.1 + 0.3 * jagged(0.2 * p.x, seed), storey = floor(y / high), down = y - storey * high;
    Fold face = foldAt(p.x + 0.25 * down + 23.0 * storey, 13.0);
    float press = noise(vec2(0.3 * p.x, storey)), upright = noise(vec2(0.6 * p.y, 30.0 * face.own));
    float above = 0.7 + 2.6 * face.own * jagged(0.16 * p.x + 5.0 * storey, seed) - down, beside = 2.6 * face.own - 0.5 * down - face.left;
    darken(face, p.x, down);
    float clefts = max(0.35 * press * press - down, 0.3 * upright * upright - face.left);
    return 0.25 * face.own + 0.7 * leaves(max(above, beside) + 0.4 * (streaks(p) - 0.5)) + 1.6 * sharp(clefts);
}

// Large stones that people have laid, with a broken line between them. under: so far below the floor; down there hardly any ink is left.
float wall(vec2 p, float under) {
    const float high = 2.5;
    float y = p.y + 0.14 * noise(vec2(0.3 * p.x, seed)), course = floor(y / high), down = y - course * high;
    Fold stone = foldAt(p.x + 0.1 * noise(vec2(1.1 * y, seed)) + 37.0 * course, 11.0);
    float tone = (0.2 + 0.9 * stone.own) * (1.0 - 0.5 * stone.left / (stone.left + stone.right)) * smoothstep(5.0, 0.5, under - down + 0.5 * high);
    darken(stone, p.x, down);
    float press = noise(vec2(0.45 * p.x, 0.7 * y + seed)) - 0.25 - 0.08 * under, rough = 0.7 + 0.6 * noise(7.0 * p);
    float joints = 0.15 * press * rough - min(min(down, high - down), border(stone));
    return tone + 1.3 * sharp(joints);
}
